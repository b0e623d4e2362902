/*
 * A tap starts a chain of glides in which the end of each one calls the next: the bag grows over
 * the nails, flies, sinks while it shrinks, and is put back. The isSwept flag spans the whole
 * chain, blocks further taps and tells the Settle callback how long to go on finishing glides.
 */
namespace Wrenfold.Custom;

/// <summary>Nails on the road. A tap sweeps them into a bag, which flies off to the bin.</summary>
public sealed class WFCGarageNailCleanUp : TapReaction
{
    const float Short = 0.2f, Flight = 0.5f, Into = 3;
    static readonly Vector2 overTheNails = new(0, 0.68f), overTheBin = new(83.2f, 4.6f), rest = new(69, 1.58f);

    public SceneObject? bag;
    public RComponent srClosed = new(), srOpen = new();

    bool isSwept;

    protected override void Started() => SaveCare.Of(this).Settle(() =>
    {
        // Each end begins the next step.
        while (isSwept) Glide.Finish(this);
    });

    protected override void Tapped(Vector2 position)
    {
        if (isSwept || bag.Live() is not { } sack) return;
        isSwept = true;
        sack.Transform.Position = (WorldPosition + overTheNails).At(0);
        Glide.Scale(this, Object, Vector2.Zero, Short, Ease.Linear);
        // Only the bag's glide carries the chain on; the nails shrink beside it over the same
        // time.
        Glide.Scale(this, sack, Vector2.One, Short, Ease.Linear, Next0);
    }

    void Next0()
    {
        ShowBag(isOpen: true);
        Glide.Place(this, bag!, overTheBin, Flight, Ease.Linear, Next1);
    }

    void Next1()
    {
        Glide.Place(this, bag!, overTheBin with { Y = Into }, Short, Ease.Linear);
        Glide.Scale(this, bag!, Vector2.Zero, Short, Ease.Linear, Next2);
    }

    void Next2()
    {
        ShowBag(isOpen: false);
        // Clearing the flag also ends the loop in Settle. The nails get their full size back while
        // inactive, ready to be shown again.
        isSwept = Active = false;
        Scale = Vector2.One;
        bag!.Transform.Position = rest.At(0);
    }

    void ShowBag(bool isOpen)
    {
        srClosed.GetTarget<SpriteDisplay>()?.Enabled = !isOpen;
        srOpen.GetTarget<SpriteDisplay>()?.Enabled = isOpen;
    }
}
