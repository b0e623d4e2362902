/*
 * Flips isOn at the tap, but lets the light follow only when the cord is down. Pull starts the
 * downward move, whose end calls EndAnimation to switch the light and send the cord back up.
 * Settle skips the movement and sets cord and light straight from rest and isOn.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A lamp with a cord: the light changes when that has come down.</summary>
public sealed class WFCGrandparentsWallLamp : WFBehaviour
{
    [Unsaved] public WFClickableObject? clickable;
    public SceneObject? lightObject;
    public SceneObject? laceObject;
    public SoundClip? startSound, endSound;
    public float yOffset = 0.2f;
    public bool isOn;

    float rest;

    protected override void Started()
    {
        // Read before any pull, as both moves are reckoned from it: with a rest of 1 and an offset
        // of 0.2 the cord goes to 0.8 and back to 1.
        rest = laceObject.Live()?.Transform.LocalPosition.Y ?? 0;
        Fill(out clickable);
        Taps.Hear(this, clickable, Pull, TapMoment.Release);
        SaveCare.Of(this).Settle(Settle).Refresh(_ => Settle());
    }

    void Pull()
    {
        isOn = !isOn;
        StartAnimation();
    }

    public void StartAnimation()
    {
        WFSoundManager.Instance?.Play(startSound, is3D: true, target: Transform);
        Move(rest - yOffset, 0.3f, Ease.InBack, EndAnimation);
    }

    public void EndAnimation()
    {
        lightObject.Live()?.Active = isOn;
        WFSoundManager.Instance?.Play(endSound, is3D: true, target: Transform);
        Move(rest, 0.2f, Ease.OutBack);
    }

    void Move(float y, float time, Ease ease, Action? then = null)
    {
        // Without a cord the next step runs at once, so the lamp still switches.
        if (laceObject.Live() is { } cord) Tweens.MoveTo(cord, new() { Y = y, Time = time, Ease = ease, Then = then, Local = true, Owner = this });
        else then?.Invoke();
    }

    void Settle()
    {
        Glide.Stop(this);
        if (laceObject.Live() is { } cord) cord.Transform.LocalPosition = cord.Transform.LocalPosition with { Y = rest };
        lightObject.Live()?.Active = isOn;
    }
}
