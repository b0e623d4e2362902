namespace Wrenfold.Custom.Hospital;

/// <summary>The water of the tap above it: it flows while that is open.</summary>
public sealed class WFCHospitalWater : WFBehaviour
{
    public SoundClip? waterSound;

    protected override void Started()
    {
        if (Transform.Parent?.Object.First<WFEClickObjectAnimation>() is not { } tap || !Fill<AnimatorComponent>(out var animator)) return;
        var running = new OwnedSound(this, waterSound, loop: true);
        new StateGate(this).Follow(tap).Then(open =>
        {
            animator.Play(open ? "waterflow" : "Default");
            running.Set(open);
        });
    }
}
