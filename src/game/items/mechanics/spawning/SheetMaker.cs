namespace Wrenfold.Extensions;

/// <summary>
/// Prints: a sheet that has come out of a spawner waits in the machine, slides out, and can be taken then. A save finds it
/// outside.
/// <code>printer = new(this, () => moveTo, wait: 1, slide: 1, () => rattle.Play());
/// HandOut.Of(this, spawner)?.OnOut(printer.Print);</code>
/// </summary>
public sealed class SheetMaker
{
    readonly Func<Vector2> outside;
    readonly float wait, slide;
    readonly Action? slides;
    readonly OneRun printing;

    /// <param name="outside">Where it comes to lie, in the world.</param>
    /// <param name="wait">Seconds before it slides.</param>
    /// <param name="slide">Seconds in which it does.</param>
    /// <param name="slides">Told when it begins to.</param>
    public SheetMaker(WFBehaviour owner, Func<Vector2> outside, float wait, float slide, Action? slides = null)
    {
        (this.outside, this.wait, this.slide, this.slides, printing) = (outside, wait, slide, slides, new(owner));
        SaveCare.Of(owner).Settle(printing.Stop);
    }

    /// <summary>Several may be under way.</summary>
    public void Print(WFDraggableObject sheet) => printing.Start(Come(sheet), WhileRunning.Beside);

    Steps Come(WFDraggableObject sheet)
    {
        var wet = new Hold();
        if (sheet.Physics.DraggableCollider is { } touched) wet.Take(touched);
        try
        {
            yield return wait;
            slides?.Invoke();
            var from = sheet.WorldPosition;
            for (var share = 0f; share < 1 && sheet.Live() is { IsFalling: false };)
            {
                share = slide > 0 ? MathF.Min(1, share + Clock.FrameTime / slide) : 1;
                sheet.WorldPosition = Vector2.Lerp(from, outside(), share);
                yield return Wait.Frame;
            }
        }
        finally
        {
            wet.Release();
            if (sheet.Live() is { IsFalling: false }) sheet.WorldPosition = outside();
        }
    }
}
