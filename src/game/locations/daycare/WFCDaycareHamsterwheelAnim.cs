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
        var running = new OneRun(this);
        var soundCtrl = new OwnedSound(this, sound, loop: true);
        WhileHeld.In(this, Object.First<WFSocket>(), runner =>
        {
            // Who runs does not sit.
            runner.Object.First<Creature>()?.ChangeToStanding();
            soundCtrl.Play();
            running.Start(Anim());
        }, _ =>
        {
            soundCtrl.Stop();
            running.Stop();
        });
        SaveCare.Of(this).Settle(() =>
        {
            if (running.IsRunning && sprite.Live() is { Transform: var wheel }) wheel.LocalAngles = default;
        });
    }

    Steps Anim()
    {
        while (sprite.Live() is { Transform: var wheel })
        {
            wheel.LocalAngles += new Vector3(0, 0, Speed * Clock.FrameTime);
            yield return Wait.Frame;
        }
    }
}
