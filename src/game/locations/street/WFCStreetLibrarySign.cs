/*
 * Runs one sequence for a press: the work lock is taken, the books go down in list order, rest,
 * and rise from last to first. Drop gives the lock back at its end.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A press, and its books drop one after the other, and rise again.</summary>
public sealed class WFCStreetLibrarySign : WFBehaviour
{
    const float Rest = 0.5f;

    public List<WFCStreetLibrarySignBook> books = [];
    public float waitBetweenBooks;

    readonly OneRun run;
    readonly WorkLock work;

    public WFCStreetLibrarySign() => (run, work) = (new(this), new(this));

    protected override void Started()
    {
        var clickable = Object.First<WFClickableObject>();
        Taps.Hear(this, clickable, () =>
        {
            work.Take(clickable);
            run.Start(Drop());
        });
        SaveCare.Of(this).Settle(() =>
        {
            run.Stop();
            // A stopped Drop does not reach its own release, so the lock is given back here.
            work.Release();
        });
    }

    Steps Drop()
    {
        foreach (var book in books)
        {
            book.MoveDown();
            // MoveDown only begins the glide: this is the time between two starts, not after a
            // landing.
            yield return waitBetweenBooks;
        }
        yield return Rest;
        for (var i = books.Count - 1; i >= 0; i--)
        {
            books[i].MoveUp();
            yield return waitBetweenBooks;
        }
        work.Release();
    }
}
