/*
 * Turns touches and sockets into posture, facing, dirt and sound. While dragged, the pet faces the
 * way the finger goes; a socket that takes it in makes it sit or sleep, and leaving one makes it
 * stand. In a hand it also follows its carrier's visibility events, so that its voice pauses and
 * resumes with them. SettleIn subscribes to that carrier and LeaveCarrier unsubscribes, so the two
 * must stay in step.
 */
namespace Wrenfold.Extensions;

public sealed partial class WFEPetController
{
    /// <summary>A finger that moves less has not turned round.</summary>
    const float TurnsAfter = 0.03f;

    /// <summary>By then it has landed.</summary>
    const float FallTime = 0.7f;

    /// <summary>
    /// The hands are listed here as well as in their own set: a pet in a hand both sits and gets a
    /// carrier.
    /// </summary>
    static readonly HashSet<string> seats =
    [
        @"Default\CharSitArea", @"Default\CharLeftHand", @"Default\CharRightHand",
        @"Pets\PetSitArea", @"Pets\PetSit_Dog", @"Pets\PetSit_Cat", @"Pets\PetSit_Hamster", @"Pets\PetSit_Bird",
    ];
    const string HeadToTheLeft = @"Default\CharSleepAreaLeft";
    static readonly HashSet<string> beds = [HeadToTheLeft, @"Default\CharSleepAreaRight"];
    static readonly HashSet<string> hands = [@"Default\CharLeftHand", @"Default\CharRightHand"];

    const float ChewTime = 1, ChewsASecond = 3, Nod = 1.5f;

    float holdXPos;
    bool goesLeft;

    /// <summary>Who holds it.</summary>
    WFECharacterController? character;

    /// <summary>What it says while somebody holds it.</summary>
    OwnedSound? ac;
    Routine? chews;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        holdXPos = position.X;
        goesLeft = false;
        // The tray stays open if it shows the deletion group or the pet's own, where it may be
        // about to be put.
        if (BottomMenu.Instance is { } tray && tray.GetActiveGroup() is var shown && shown != BottomMenu.DeletionGroup && shown != GetGroupString()) tray.HideMenu(false);
        base.OnPointerDown(sender, position);
        WFEPetDataHolder.Found?.PlayPickupSound(this);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        // The mark moves only with a counted turn, so slow steps add up: from 1.00 to 0.98 nothing
        // happens, at 0.96 the pet turns left and 0.96 is the new mark.
        if (MathF.Abs(position.X - holdXPos) > TurnsAfter)
        {
            goesLeft = position.X < holdXPos;
            holdXPos = position.X;
        }
        // Birds are drawn looking left, all others looking right.
        Scale = new(charState != CharState.Sitting && goesLeft != (bodyType == PetBodyType.Bird) ? -1 : 1, 1);
        base.OnPointerDrag(sender, position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        // A place that took it in has turned it as it lies there.
        if (DraggableObject.DoNotHaveASocketParent()) Scale = Vector2.One;
        base.OnPointerUp(sender, position);
        CallLater(nameof(GetMuddy), FallTime);
    }

    void GetMuddy()
    {
        // Asked only after the fall, since the lowest point must be where it came to rest.
        if (!DraggableObject.IsMoving && !IsInMenu() && MuddyGround.IsAt(DraggableObject.Physics.getLowestPoint().Flat())) SetDirtPatterns();
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (seats.Contains(socket.socketTag.name) && socket.HasRoomFor(DraggableObject)) ChangeState(CharState.Sitting, false, false);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        // Leaving a socket it merely passed does not unseat a pet that sits in another.
        if (DraggableObject.DoNotHaveASocketParent() || DraggableObject.CurrentSocketParent == socket) ChangeState(CharState.Standing, false);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        SettleIn(socket);
        if (seats.Contains(socket.socketTag.name)) SpreadOver(socket);
    }

    internal override void ComeTo(WFSocket seat)
    {
        if (seats.Contains(seat.socketTag.name)) ChangeState(CharState.Sitting, false);
    }

    internal override bool LiesIn(WFSocket place) => beds.Contains(place.socketTag.name);

    void SettleIn(WFSocket place)
    {
        var kind = place.socketTag.name;
        ComeTo(place);
        if (beds.Contains(kind))
        {
            ChangeState(CharState.Sleeping, false);
            // Its head lies on the pillow, not under the cover.
            var isDrawnThatWay = (bodyType == PetBodyType.Bird) == (kind == HeadToTheLeft);
            // Abs drops the mirroring left from the drag. In the left bed a bird keeps 1 and a dog
            // gets -1; in the right bed it is the other way round.
            Scale = new(MathF.Abs(Scale.X) * (isDrawnThatWay ? 1 : -1), Scale.Y);
        }
        if (!hands.Contains(kind)) return;
        // Lets go of the former carrier first, or its events would still reach this pet, and the
        // same carrier would call twice.
        LeaveCarrier();
        if (!FillFromParent(out character)) return;
        character.OnBecameVisible += HandleVisible;
        character.OnBecameInvisible += HandleInvisible;
        character.onManualAddToMenu += HandleManualAdd;
        playSound();
    }

    /// <summary>Whoever is pushed off a seat stands up.</summary>
    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        LeaveCarrier();
        ChangeState(CharState.Standing, false);
        DraggableObject.StandUpInHand(socket);
    }

    void LeaveCarrier()
    {
        // A carrier that is gone is skipped, yet the field is cleared and the sound stopped all
        // the same.
        if (character.Live() is { } carrier)
        {
            carrier.OnBecameVisible -= HandleVisible;
            carrier.OnBecameInvisible -= HandleInvisible;
            carrier.onManualAddToMenu -= HandleManualAdd;
        }
        character = null;
        stopSound();
    }

    /// <summary>Its head goes up and down for a moment.</summary>
    internal void Chew()
    {
        // A meal that still runs is ended first, so two nods never add up on one head.
        EndMeal();
        if (Object.IsShown) chews = Run(YChew());
    }

    Steps YChew()
    {
        var head = visualData.headTransform!;
        for (var time = 0f; time < ChewTime; time += Clock.FrameTime)
        {
            yield return Wait.Frame;
            // Adds to the angle instead of setting it. At 60 frames a second a nod takes 20
            // frames: the first five add about 5.5, and the rest of the cycle takes it back.
            head.LocalAngles += new Vector3(0, 0, Nod * MathF.Cos(time * ChewsASecond * MathF.Tau));
        }
        EndMeal();
    }

    void EndMeal()
    {
        // Without a meal the parts are left alone.
        if (chews == null) return;
        chews.Stop();
        chews = null;
        PlaceParts(false);
    }

    public void HandleVisible(object sender) => playSound();

    public void HandleInvisible(object sender) => pauseSound();

    public void HandleManualAdd(object sender) => pauseSound();

    /// <summary>Goes on where it was paused, and ends after a while.</summary>
    public void playSound()
    {
        // A sound that already plays is neither restarted nor given more time.
        if (ac?.Controller?.Source is not { IsPlaying: false } source) return;
        if (source.Place != 0) source.Resume();
        else ac.Play();
        // Pausing cancelled the last call, so a resumed sound gets the full duration again.
        CallLater(nameof(stopSound), WFEPetDataHolder.Found?.soundInHandDuration ?? 5);
    }

    public void pauseSound()
    {
        if (ac is not { Playing: true }) return;
        ac.Controller!.Source!.Pause();
        CancelCalls(nameof(stopSound));
    }

    public void stopSound()
    {
        CancelCalls(nameof(stopSound));
        if (ac is { Playing: true }) ac.Stop();
    }
}
