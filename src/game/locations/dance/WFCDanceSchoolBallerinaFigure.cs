namespace Wrenfold.Custom;

/// <summary>The ballerina of a musical box. She dances until the next press.</summary>
public sealed class WFCDanceSchoolBallerinaFigure : WFBehaviour
{
    public SoundClip? sound;
    public bool isOn;

    protected override void Started()
    {
        var audContr = new OwnedSound(this, sound, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            audContr.Set(on);
            if (Object.First<WFEObjectAnimation>() is not { } objAnim) return;
            if (!on)
            {
                objAnim.StandStill();
                return;
            }
            // On her toes at once.
            objAnim.index = objAnim.objects.Length - 1;
            objAnim.PlayTheAnimation();
        });
    }
}
