namespace Wrenfold.Custom;

/// <summary>Flaps that turn open one after the other when they are pressed, and shut again in the same way.</summary>
public sealed class WFCMuseumFans : WFInteractive
{
    /// <summary>Seconds for each.</summary>
    const float TurnTime = 1;

    /// <summary>A flap, and two objects that are turned as it is when it is open and when it is shut.</summary>
    [Record]
    public sealed class FanWithEndBeginPosition
    {
        public Transform? endTransform, beginTransform, fanTransform;

        internal Vector3 Angles(bool open) => (open ? endTransform : beginTransform)!.LocalAngles;
    }

    public List<FanWithEndBeginPosition> fanList = [];
    public bool isOpen;
    public SoundClip? fanSound;

    readonly OneRun turning;
    readonly WorkLock busy;

    public WFCMuseumFans() => (turning, busy) = (new(this), new(this));

    protected override void Started() => SaveCare.Of(this).Settle(() =>
    {
        turning.Stop();
        foreach (var fan in fanList) fan.fanTransform!.LocalAngles = fan.Angles(isOpen);
    });

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOpen = !isOpen;
        Log.Info(isOpen ? "RotateBack" : "RotateFront", this);
        WFSoundManager.Instance?.Play(fanSound, is3D: true, target: Transform);
        var turned = fanList.FindAll(fan => fan.fanTransform!.LocalAngles != fan.Angles(isOpen));
        // While they shut, they can be turned back as soon as the first one is there.
        busy.For((isOpen ? turned.Count : 1) * TurnTime, Object.First<BoxCollider>());
        turning.Start(Rotate(turned));
    }

    Steps Rotate(List<FanWithEndBeginPosition> fans)
    {
        foreach (var fan in fans)
        {
            var (start, end) = (fan.fanTransform!.LocalAngles, fan.Angles(isOpen));
            for (var since = 0f; since < TurnTime;)
            {
                since += Clock.FrameTime;
                fan.fanTransform.LocalAngles = Vector3.Lerp(start, end, MathF.Min(1, since / TurnTime));
                yield return Wait.Frame;
            }
        }
    }
}
