namespace Wrenfold.Extensions;

/// <summary>Two wooden horses. With a rider on each, a press on the button lets them charge, and a banner tells who has won.</summary>
public sealed class WFEJoust : WFBehaviour
{
    const float ChargeTime = 0.5f, ReturnTime = 3, BannerTime = 5;

    /// <summary>Of a hundred.</summary>
    const int RightWins = 51;

    public SoundClip? horseWhining, horseRun, horseImpact;
    public Transform? leftHorse, leftImpactPlace, rightHorse, rightImpactPlace;
    public WFSocket? leftHorseSocket, rightHorseSocket;

    /// <summary>The button.</summary>
    public WFClickableObject? joust;
    public SpriteDisplay? leftWinner, rightWinner;

    readonly OneRun riding, waving;
    readonly WorkLock busy;
    Vector3 endLeftGlobal, endRightGlobal;

    public WFEJoust() => (riding, waving, busy) = (new(this), new(this), new(this));

    static Creature? RiderOn(WFSocket? horse) => horse.Live()?.FirstChild?.Object.First<Creature>();

    protected override void Started()
    {
        (endLeftGlobal, endRightGlobal) = (leftHorse!.Position, rightHorse!.Position);
        Touches.Hear(this, joust, down: DuelHandler);
        Sockets.Hear(this, leftHorseSocket, Mounted, GotOff);
        Sockets.Hear(this, rightHorseSocket, Mounted, GotOff);
        HideBanners();
        SaveCare.Of(this).Settle(GoHome);
    }

    static void Mounted(object sender, WFDraggableObject rider) => TurnLances(rider, true);

    static void GotOff(object sender, WFDraggableObject rider) => TurnLances(rider, false);

    static void TurnLances(WFDraggableObject rider, bool rides)
    {
        foreach (var thing in rider.Object.AllBelow<WFEArmory>())
            if (thing.Object.FirstAbove<WFSocket>() is { } hand) thing.ChangeRotation(hand, rides);
    }

    void GoHome()
    {
        foreach (var horse in (ReadOnlySpan<Transform?>)[leftHorse, rightHorse]) Tweens.Stop(horse!.Object);
        leftHorse!.LocalAngles = rightHorse!.LocalAngles = default;
        if (!riding.IsRunning) return;
        riding.Stop();
        (leftHorse.Position, rightHorse.Position) = (endLeftGlobal, endRightGlobal);
        HideBanners();
        SetRidersFree(true);
    }

    void HideBanners()
    {
        waving.Stop();
        leftWinner!.Object.Active = rightWinner!.Object.Active = false;
    }

    /// <summary>While they ride out of view, they don't go into the tray.</summary>
    void SetRidersFree(bool free)
    {
        foreach (var horse in (ReadOnlySpan<WFSocket?>)[leftHorseSocket, rightHorseSocket])
        {
            if (RiderOn(horse) is not { } rider) continue;
            // One whose horse is just out of view waits in the tray.
            if (!free) rider.PullOutFromMenu();
            rider.KeepFromTray(!free);
        }
    }

    void DuelHandler(object sender, Vector2 position)
    {
        if (RiderOn(leftHorseSocket) is not { } left || RiderOn(rightHorseSocket) is not { } right)
        {
            AskForRiders();
            return;
        }
        HideBanners();
        WFSoundManager.Instance?.Play(horseWhining);
        SetRidersFree(false);
        riding.Start(Moving());
        busy.For(ChargeTime + ReturnTime, joust!.EventCollider, left.DraggableObject.Physics.DraggableCollider, right.DraggableObject.Physics.DraggableCollider);
    }

    /// <summary>A horse that has nobody on it nods.</summary>
    void AskForRiders()
    {
        WFSoundManager.Instance?.Play(horseWhining);
        if (RiderOn(leftHorseSocket) == null) Nod(leftHorse!);
        if (RiderOn(rightHorseSocket) == null) Nod(rightHorse!);
    }

    static void Nod(Transform horse)
    {
        horse.LocalAngles = default;
        Tweens.Stop(horse.Object);
        Tweens.PunchAngles(horse.Object, new() { To = new(0, 0, 8), Time = 0.8f });
    }

    Steps Moving()
    {
        WFSoundManager.Instance?.Play(horseRun);
        for (var since = 0f; since < ChargeTime;)
        {
            since += Clock.FrameTime;
            MoveHorses(since / ChargeTime);
            yield return Wait.Frame;
        }
        foreach (var sparkle in Object.AllBelow<ParticleEffect>()) sparkle.Play();
        WFSoundManager.Instance?.Play(horseImpact);
        waving.Start(FadeOut((Chance.Int(0, 100) < RightWins ? rightWinner : leftWinner)!));
        for (var left = ReturnTime; left > 0;)
        {
            left -= Clock.FrameTime;
            MoveHorses(left / ReturnTime);
            yield return Wait.Frame;
        }
        SetRidersFree(true);
    }

    /// <param name="share">Of the way from home to where they meet.</param>
    void MoveHorses(float share)
    {
        share = Math.Clamp(share, 0, 1);
        leftHorse!.Position = Vector3.Lerp(endLeftGlobal, leftImpactPlace!.Position, share);
        rightHorse!.Position = Vector3.Lerp(endRightGlobal, rightImpactPlace!.Position, share);
    }

    Steps FadeOut(SpriteDisplay winner)
    {
        winner.Object.Active = true;
        for (var left = BannerTime; left > 0; left -= Clock.FrameTime)
        {
            winner.Color = winner.Color with { A = left / BannerTime };
            yield return Wait.Frame;
        }
        winner.Object.Active = false;
    }
}
