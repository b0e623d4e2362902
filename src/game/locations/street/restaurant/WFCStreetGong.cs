/*
 * Lets a mallet play a gong when it is dragged over the socket beside this. Entering claims the
 * mallet and starts one run that carries it to its place and strikes twice. Dragging the finger
 * too far stops that run, and so does dropping, which strikes once if no blow has fallen yet. The
 * end of the run clears the claim, so the mallet has to enter again for more.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A mallet that is brought to it leaves the finger and strikes twice. One that is let go at once strikes where it is.</summary>
public sealed class WFCStreetGong : WFBehaviour
{
    const float ApproachTime = 0.5f, Pause = 0.5f, SwingTime = 0.25f, Reach = 1.5f;

    static readonly Vector3 shake = new(0.2f, 0, 0);

    /// <summary>Where the mallet strikes from, beside the gong.</summary>
    public Vector2 malletPosition;

    /// <summary>The angle and the height of the mallet when it strikes.</summary>
    public float initialRotation, hitScale = 0.8f;
    public SoundClip? gongSound;

    readonly OneRun striking;
    WFDraggableObject? mallet;
    bool hasStruck;

    /// <summary>How far the finger may be away. It comes with its mallet ahead.</summary>
    float reach;

    public WFCStreetGong() => striking = new(this);

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var region)) return;
        Sockets.HearOver(this, region, enter: DraggableEnter, drag: DraggableDrag, drop: DraggableDrop);
        SaveCare.Of(this).Settle(striking.Stop);
    }

    void DraggableEnter(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // One mallet at a time: while one is claimed, a second is ignored, and so is anything
        // without sprites to turn and squash.
        if (mallet.Live() != null || !draggable.Name.Contains("mallet", StringComparison.OrdinalIgnoreCase) || draggable.Sprites is not { } look) return;
        mallet = draggable;
        hasStruck = false;
        // A finger that enters 2 away gets a reach of 2.1, one at 1 gets 1.5. With a fixed 1.5 the
        // first drag of the former would end the run.
        reach = Math.Max(Reach, Vector2.Distance(position, WorldPosition) + 0.1f);
        striking.Start(PlayAnimation(draggable, look));
    }

    void DraggableDrag(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable == mallet && Vector2.Distance(position, WorldPosition) > reach) striking.Stop();
    }

    void DraggableDrop(object sender, WFDraggableObject draggable, Vector2 position)
    {
        // Compared before the run is stopped, because the end of the run clears the mallet.
        if (draggable != mallet) return;
        striking.Stop();
        if (!hasStruck) Sound();
    }

    Steps PlayAnimation(WFDraggableObject draggable, WFSprites look)
    {
        draggable.lockPosition = true;
        try
        {
            var (from, to) = (draggable.WorldPosition, WorldPosition + malletPosition);
            for (var t = 0f; t < 1; t += Clock.FrameTime / ApproachTime)
            {
                draggable.WorldPosition = Vector2.Lerp(from, to, t);
                look.LocalRotation = Maths.Blend(0, initialRotation, t);
                yield return Wait.Frame;
            }
            // The loop ends before it draws t = 1, so the exact place is set here.
            draggable.WorldPosition = to;
            for (var blow = 0; blow < 2; blow++)
            {
                yield return Pause;
                yield return Wait.Inner(Swing(look, 1, hitScale));
                Sound();
                yield return Wait.Inner(Swing(look, hitScale, 1));
            }
        }
        finally
        {
            // Cleared even if the mallet is gone by now, or no other could be claimed. Only a live
            // one gets its lock, angle and scale back.
            mallet = null;
            if (draggable.Live() != null)
            {
                draggable.lockPosition = false;
                look.LocalRotation = 0;
                look.Scale = Vector2.One;
            }
        }
    }

    static Steps Swing(WFSprites look, float from, float to)
    {
        for (var t = 0f; t <= 1; t += Clock.FrameTime / SwingTime)
        {
            look.Scale = new(1, Maths.Blend(from, to, t));
            yield return Wait.Frame;
        }
    }

    void Sound()
    {
        // Keeps a drop after the first blow from sounding once more.
        hasStruck = true;
        WFSoundManager.Instance?.Play(gongSound, is3D: true, target: Transform);
        // Its face answers as to a tap.
        if (Object.First<WFClickableObject>() is { } face)
        {
            face.SimulatePointerDown(WorldPosition);
            face.SimulatePointerUp(WorldPosition);
        }
        Tweens.ShakeScale(Object, new() { To = shake, Time = 0.5f, Owner = this });
    }
}
