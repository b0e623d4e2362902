namespace Wrenfold.Custom;

/// <summary>A running wheel. It turns as long as somebody is in it.</summary>
public sealed class WFCDaycareHamsterwheelAnim : WFBehaviour
{
    const float Speed = 360;

    public SoundClip? sound;

    /// <summary>What turns.</summary>
    public SceneObject? sprite;

    protected override void Started()
    {
        var wheel = new Spin(this, sprite.Live()?.Transform, Speed);
        var soundCtrl = new OwnedSound(this, sound, loop: true);
        WhileHeld.In(this, Object.First<WFSocket>(), runner =>
        {
            // Who runs does not sit.
            runner.Object.First<Creature>()?.ChangeToStanding();
            soundCtrl.Play();
            wheel.Set(true);
        }, _ =>
        {
            soundCtrl.Stop();
            wheel.Set(false);
        });
    }
}
