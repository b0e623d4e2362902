/*
 * Rocks a seat and its two ropes between both sides through one endless run, MoveSwing, whose
 * every pose is set by Lean. A tap toggles by isOn, while sitting down starts the swing and
 * getting up stops it, whatever a tap did before. isOn tells whether it should swing, the run
 * whether it moves right now.
 */
namespace Wrenfold.Custom;

/// <summary>A rope swing. It swings for whoever sits down, and for whoever gives it a push, until the next push.</summary>
public sealed class WFCDaycareSwing : WFBehaviour
{
    const float QuarterTime = 0.5f, CalmTime = 1;

    public bool isOn;
    public SoundClip? sound;
    public WFSocket? socket;

    /// <summary>How far the seat goes to each side, how high it is there, and how far the ropes lean.</summary>
    public float xmovement, ymovement, rotation;
    public SceneObject? leftRope, rightRope;

    /// <summary>Carries the seat.</summary>
    public SceneObject? parentObj;

    readonly OneRun swinging;
    OwnedSound? soundCtrl;

    public WFCDaycareSwing() => swinging = new(this);

    protected override void Started()
    {
        soundCtrl = new(this, sound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (isOn) StopSwing();
            else StartSwing();
        });
        Sockets.Hear(this, socket, HandleSocketOnReceivedObject, HandleSocketOnRemovedObject);
        SaveCare.Of(this).Settle(ComeToRest).Resume(HandleAfterLoad).Refresh(_ => HandleAfterLoad());
    }

    void HandleSocketOnReceivedObject(object sender, WFDraggableObject sitter) => StartSwing();

    void HandleSocketOnRemovedObject(object sender, WFDraggableObject sitter) => StopSwing();

    void HandleAfterLoad()
    {
        // Relies on isOn, which ComeToRest leaves alone, so a swing that was only settled goes on.
        if (isOn) swinging.Start(MoveSwing());
    }

    void ComeToRest()
    {
        swinging.Stop();
        Lean(0, 0);
        Glide.Finish(this);
    }

    public void StartSwing()
    {
        isOn = true;
        soundCtrl!.Play();
        swinging.Start(MoveSwing());
    }

    public void StopSwing()
    {
        isOn = false;
        // The run ends before the seat glides home, or its next quarter would pull it aside again.
        swinging.Stop();
        soundCtrl!.Stop();
        Lean(0, CalmTime);
    }

    Steps MoveSwing()
    {
        while (true)
        {
            // Right, middle, left, middle: four quarters of 0.5 make a round of 2 seconds. Each
            // wait is as long as its glide, so one ends as the next begins.
            foreach (var side in (int[])[1, 0, -1, 0])
            {
                Lean(side, QuarterTime);
                yield return QuarterTime;
            }
        }
    }

    void Lean(int side, float time)
    {
        // Side 1 and side -1 mirror x and angle but share the height; side 0 brings all back to
        // zero.
        if (parentObj.Live() is { } carrier) Glide.LocalPlace(this, carrier, new(side * xmovement, side == 0 ? 0 : ymovement), time, Ease.Linear);
        if (leftRope.Live() is { } left) Glide.Angle(this, left, side * rotation, time, Ease.Linear);
        if (rightRope.Live() is { } right) Glide.Angle(this, right, side * rotation, time, Ease.Linear);
    }
}
