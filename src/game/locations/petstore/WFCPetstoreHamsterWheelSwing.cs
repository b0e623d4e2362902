/*
 * Moves two baskets in opposite directions and turns the wheel while a hamster is in the socket.
 * Begin and End hand Go and ComeToRest to the same OneRun, and both routines move everything
 * through Put, which keeps the position in share. The next routine therefore starts from wherever
 * the last one left the baskets.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>While a hamster runs in the wheel, two baskets on ropes go up and down in turn. Nobody else fits in.</summary>
public sealed class WFCPetstoreHamsterWheelSwing : WFBehaviour
{
    const float StartTime = 0.5f, StrokeTime = 1, EndTime = 0.5f, FullTurn = -360;
    const float High = 3, Low = 2.3f, ShortRope = 0.31f, LongRope = 0.8f;

    public Transform? wheel;
    public RObject leftRope = new(), rightRope = new();
    public Transform? leftBasket, rightBasket;
    public SoundClip? loop;

    readonly OneRun running;
    OwnedSound? audioController;
    /// <summary>
    /// Set only between Begin and End, which is how RunTweens knows whether to go on after a save.
    /// </summary>
    WFEPetController? recPet;

    /// <summary>0 while the left basket is up, 1 while the right one is.</summary>
    float share;

    public WFCPetstoreHamsterWheelSwing() => running = new(this);

    protected override void Started()
    {
        audioController = new(this, loop, loop: true);
        if (!Fill<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, ThrowOutOthers);
        RefWait.When(this, () => Put(share), leftRope, rightRope);
        WhileHeld.In(this, socket, Begin, _ => End(), IsHamster);
        SaveCare.Of(this).Settle(Rest).Resume(RunTweens);
    }

    static bool IsHamster(WFDraggableObject thing) => thing.Object.First<WFEPetController>() is { bodyType: WFEPetController.PetBodyType.Hamster };

    /// <summary>The wheel turns once below whoever slips off.</summary>
    void ThrowOutOthers(object sender, WFDraggableObject guest)
    {
        if (IsHamster(guest)) return;
        ((WFSocket)sender).DiscardAll();
        End();
    }

    void Begin(WFDraggableObject hamster)
    {
        recPet = hamster.Object.First<WFEPetController>();
        running.Start(Go(StartTime));
    }

    void End()
    {
        recPet = null;
        audioController!.Stop();
        running.Start(ComeToRest());
    }

    void RunTweens()
    {
        if (recPet.Live() != null) running.Start(Go(0));
    }

    /// <summary>
    /// For a save the baskets go to their starting place at once, but recPet is kept so that the
    /// run can resume.
    /// </summary>
    void Rest()
    {
        running.Stop();
        audioController!.Stop();
        Put(0);
    }

    Steps Go(float delay)
    {
        // Brings the baskets to 0 first, where the strokes begin, so they don't jump if a hamster
        // returns early. With a delay of 0 the loop is skipped and nothing is divided by zero.
        for (var (from, begin) = (share, Clock.Now); Clock.Now < begin + delay;)
        {
            Put(Maths.Blend(from, 0, (Clock.Now - begin) / delay));
            yield return Wait.Frame;
        }
        audioController!.Play();
        for (var begin = Clock.Now; ;)
        {
            // Nobody runs sitting down, and whoever was tapped sits down anew.
            recPet!.ChangeState(CharState.Standing, false);
            yield return Wait.Frame;
            // Runs from 0 to 2 and is folded back at 1: after 0.25 seconds the share is 0.25,
            // after 1.25 it is 0.75, and after 2 it is 0 again.
            var strokes = (Clock.Now - begin) / StrokeTime % 2;
            Put(strokes < 1 ? strokes : 2 - strokes);
            Turn(FullTurn * Clock.FrameTime);
        }
    }

    Steps ComeToRest()
    {
        for (var (from, begin) = (share, Clock.Now); Clock.Now < begin + EndTime;)
        {
            yield return Wait.Frame;
            Put(Maths.Blend(from, 0, (Clock.Now - begin) / EndTime));
            // Twice the running speed, as one full turn has to fit into half a second.
            Turn(FullTurn / EndTime * Clock.FrameTime);
        }
    }

    void Turn(float angle) => wheel.Live()?.LocalAngles += new Vector3(0, 0, angle);

    void Put(float share)
    {
        this.share = share;
        Raise(leftBasket, leftRope, share);
        Raise(rightBasket, rightRope, 1 - share);
    }

    /// <summary>
    /// At way 0 the basket is at height 3 on a rope scaled to 0.31; at 1 it is at 2.3 and the rope
    /// at 0.8.
    /// </summary>
    static void Raise(Transform? basket, RObject rope, float way)
    {
        if (basket.Live() is { } seat) seat.Position = seat.Position with { Y = Maths.Blend(High, Low, way) };
        if (rope.Target.Live()?.Transform is { } line) line.LocalScale = line.LocalScale with { Y = Maths.Blend(ShortRope, LongRope, way) };
    }
}
