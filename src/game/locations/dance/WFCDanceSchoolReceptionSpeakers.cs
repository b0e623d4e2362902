namespace Wrenfold.Custom;

/// <summary>The eyes of the house are loudspeakers. They throb as long as they play.</summary>
public sealed class WFCDanceSchoolReceptionSpeakers : WFBehaviour
{
    const float Large = 1.2f, Small = 0.85f, Beat = 0.2f;

    public RObject[] bigSpeakers = [], smolSpukers = [];
    public SoundClip? sound;
    public bool isOn;

    protected override void Started()
    {
        var audContr = new OwnedSound(this, sound, loop: true);
        RefWait.When(this, () => _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            audContr.Set(on);
            foreach (var effect in Object.AllBelow<WFEInstantiateParticleSystem>()) effect.Set(on);
            Glide.Stop(this);
            Throb(bigSpeakers, Large);
            Throb(smolSpukers, Small);
        }), [.. bigSpeakers, .. smolSpukers]);
    }

    void Throb(RObject[] speakers, float size)
    {
        foreach (var speaker in speakers)
        {
            // Silent ones stay as the last beat left them.
            if (!isOn || speaker.Target is not { } box) continue;
            box.Transform.LocalScale = Vector3.One;
            Tweens.ScaleTo(box, new() { InPlane = new(size), Time = Beat, Ease = Ease.Linear, Loop = Loop.BackAndForth, Owner = this });
        }
    }
}
