namespace Wrenfold.Custom;

/// <summary>A cloth with wax. Each rub takes a little of a scratch away.</summary>
public sealed class WFCGarageWax : WFBehaviour
{
    public SoundClip? glassSound;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var cloth)) return;
        var squeak = new OwnedSound(this, glassSound);
        WFBehaviour.DelegatePosition rub = (_, finger) =>
        {
            var scratch = CarTool.FindSpot<WFCGarageScrech>(this, finger);
            squeak.Set(scratch != null);
            scratch?.Fade();
        };
        Touches.Hear(this, cloth, drag: rub);
    }
}
