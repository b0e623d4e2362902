/*
 * Taps on either button call Turn, which switches off the things of the present page, lets the
 * inventory set up its neighbour and pops the things found there up to full size.
 */
namespace Wrenfold.Core;

/// <summary>Two buttons turn the pages of an inventory, round and round. What lies on the others is away.</summary>
public sealed class PageTurner : WFBehaviour
{
    const float Pop = 0.25f;

    static readonly Vector3 small = new(0.6f, 0.6f, 1);

    public WFInventory? pages;
    public WFClickableObject? back, next;

    protected override void Started()
    {
        Taps.Hear(this, back, () => Turn(-1));
        Taps.Hear(this, next, () => Turn(1));
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Turn(int way)
    {
        if (pages.Live() is not { } book) return;
        // Pops left from the last turn end first, so none goes on scaling a thing that is now put
        // away.
        Glide.Finish(this);
        foreach (var thing in book.GetPage(book.CurrentPage)) thing.Active = false;
        book.CurrentPage += way;
        book.SetupCurrentPage();
        foreach (var thing in book.GetPage(book.CurrentPage))
        {
            thing.Active = true;
            thing.Transform.LocalScale = small;
            Glide.Scale(this, thing, Vector2.One, Pop, Ease.OutBack);
        }
    }
}
