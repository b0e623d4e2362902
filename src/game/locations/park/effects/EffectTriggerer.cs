/*
 * Copies a particle template under the finger and hands the copy to an Effect, which follows and
 * ends it. The hold handler takes itself off after one copy, and the release puts it back through
 * SetListener.
 */
namespace Wrenfold.Custom;

/// <summary>A surface on which a finger leaves an effect behind it, one for each press.</summary>
[Record]
public sealed class EffectTriggerer
{
    public string name = "";
    public WFClickableObject? clickable;
    public SceneObject? particleSystemTemplate;
    public Transform? particleSystemParent;

    /// <summary>Nothing begins to the right of it.</summary>
    public Transform? colorEnd;

    public Transform? ParticleSystemParent { set => particleSystemParent = value; }

    public void SetListener()
    {
        if (clickable.Live() is not { } surface || particleSystemTemplate.Live() == null) return;
        // Taking the handlers off first keeps each subscribed once, although every release calls
        // this again.
        RemoveListener();
        surface.OnPointerHold += Clickable_OnPointerDown;
        surface.OnPointerUp += Clickable_OnPointerUp;
    }

    public void RemoveListener()
    {
        if (clickable.Live() is not { } surface) return;
        surface.OnPointerHold -= Clickable_OnPointerDown;
        surface.OnPointerUp -= Clickable_OnPointerUp;
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        // A refused position leaves the handler on, so a finger that slides left past colorEnd
        // still begins an effect.
        if (particleSystemTemplate.Live() is not { } template || !IsRainbowPosition(position)) return;
        var copy = template.Copy(particleSystemParent.Live()?.Object);
        copy.NeverSaved = true;
        copy.Transform.Position = position.At(0);
        copy.Active = true;
        _ = new Effect(clickable, copy.Transform);
        // Holding goes on reporting, and without this each report would make another copy.
        clickable!.OnPointerHold -= Clickable_OnPointerDown;
    }

    /// <summary>The next press may begin another one.</summary>
    void Clickable_OnPointerUp(object sender, Vector2 position) => SetListener();

    /// <summary>
    /// Without an end every position counts; with the end at x = 5, 4.9 passes and 5 does not.
    /// </summary>
    public bool IsRainbowPosition(Vector2 position) => colorEnd.Live() is not { } end || position.X < end.Position.X;
}
