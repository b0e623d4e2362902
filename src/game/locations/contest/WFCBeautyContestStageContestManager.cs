/*
 * Watches the sockets of three podiums and schedules StartContest once each holds a guest and none
 * of those guests is still resting. Arrivals, entering the room and a tap on a play button lead to
 * CheckContestAvailability, which asks IsReady; a removal, leaving the room or a save cancels the
 * pending start. The shared state is characterCooldowns: SetCooldowns fills it and starts a timed
 * run for each record, while arrivals and removals keep isInSocket current.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>
/// Three podiums. As soon as somebody who is rested stands on each of them, a contest begins; afterwards its guests rest, and
/// their podiums are silver meanwhile. This file says who may compete, the other one runs the contest.
/// </summary>
public sealed partial class WFCBeautyContestStageContestManager : WFBehaviour
{
    const float Patience = 2;

    /// <summary>Lead into the place: who stood ready then is counted anew.</summary>
    public RComponent playButton1 = new(), playButton2 = new();

    public float characterCooldownTime = 30;
    public Stage stageLeft = new(), stageMiddle = new(), stageRight = new();
    public Sprite? goldStageSprite, silverStageSprite;

    readonly List<CharacterCooldown> characterCooldowns = [];
    OneRun? rests;
    Stage[] stages = [];
    InRoom? stageRoom;

    bool IsContestRoom => stageRoom is { Shows: true };

    protected override void Started()
    {
        // Filled before the handlers are joined, since they loop over it and TrueForAll holds for
        // an empty array.
        stages = [stageLeft, stageMiddle, stageRight];
        rests = new(this);
        PrepareContest();
        foreach (var stage in stages)
        {
            if (stage.characterHolderSocket.Live() is not { } socket) continue;
            SocketFilter.Refuse(this, socket, static thing => !thing.Object.Has<WFECharacterController>());
            Sockets.Hear(this, socket, HandleSocketReceived, HandleSocketRemoved);
        }
        SaveCare.Of(this).Settle(HandleBeforeSave);
        stageRoom = new(this, static room => room.Contains("stage", StringComparison.OrdinalIgnoreCase), HandleRoomChanged);
        if (IsContestRoom) CheckContestAvailability();
        if (playButton1.ID == 0) Log.Info("PLAYBUTTON 1 MISSING", this);
        if (playButton2.ID == 0) Log.Info("PLAYBUTTON 2 MISSING", this);
        JoinPlayButton(playButton1);
        // The same button in both fields would otherwise run HandleAfterLoad twice for one tap.
        if (playButton2.ID != playButton1.ID) JoinPlayButton(playButton2);
    }

    void JoinPlayButton(RComponent button) => RefWait.When(this, () => Taps.Hear(this, button.GetTarget<WFClickableObject>(), HandleAfterLoad), button);

    void HandleRoomChanged(bool shows)
    {
        if (shows) CheckContestAvailability();
        else CancelCalls(nameof(StartContest));
    }

    /// <summary>Nobody has to rest any longer.</summary>
    void HandleBeforeSave()
    {
        CancelCalls(nameof(StartContest));
        rests!.Stop();
        characterCooldowns.Clear();
        foreach (var stage in stages) ChangeStageSprite(stage.characterHolderSocket, goldStageSprite);
        if (bgVolume is { } volume) SetMusic(volume);
    }

    /// <summary>Back from the title, whoever stands ready takes their place anew.</summary>
    void HandleAfterLoad()
    {
        HandleBeforeSave();
        CheckContestAvailability();
    }

    void HandleSocketReceived(object sender, WFDraggableObject draggable) => CheckContestAvailability(draggable);

    void HandleSocketRemoved(object sender, WFDraggableObject draggable)
    {
        CancelCalls(nameof(StartContest));
        ChangeStageSprite((WFSocket)sender, goldStageSprite);
        foreach (var rest in characterCooldowns)
            if (rest.character == draggable) rest.isInSocket = false;
    }

    /// <param name="draggable">Who has just come, or has rested enough.</param>
    void CheckContestAvailability(WFDraggableObject? draggable = null, bool comingFromCooldowns = false)
    {
        // A record still cooling turns the podium silver and, through isInSocket, keeps IsReady
        // false. One whose time has run out is dropped here, so that its guest counts as rested.
        if (draggable != null && characterCooldowns.Find(rest => rest.character == draggable) is { } known)
        {
            if (known.isCoolingDown)
            {
                known.isInSocket = true;
                ChangeStageSprite(draggable.Object.FirstAbove<WFSocket>(), silverStageSprite);
            }
            else characterCooldowns.Remove(known);
        }
        // The end of a rest starts no contest by itself. Three guests who stay put for the 30
        // seconds get their gold back, but then somebody has to be set down anew, the room entered
        // again or a play button tapped.
        if (!comingFromCooldowns && IsReady) CallLater(nameof(StartContest), Patience);
    }

    /// <summary>
    /// Resting blocks a contest only on a podium: two rested guests beside a resting one give
    /// false, while a record whose guest was carried off has isInSocket false and does not count.
    /// </summary>
    bool IsReady => IsContestRoom && Array.TrueForAll(stages, static stage => stage.Guest.Live() != null) && !characterCooldowns.Exists(static rest => rest.isInSocket);

    void ChangeStageSprite(WFSocket? socketToCheck, Sprite? newSprite)
    {
        foreach (var stage in stages)
            if (stage.characterHolderSocket == socketToCheck && stage.stageObject.Live()?.First<SpriteDisplay>() is { } picture) picture.Sprite = newSprite;
    }

    /// <summary>Who has competed rests, and so does whoever had rested elsewhere.</summary>
    void SetCooldowns()
    {
        foreach (var stage in stages)
        {
            if (stage.Guest.Live() is not { } guest) continue;
            characterCooldowns.Add(new(guest, characterCooldownTime, true));
            ChangeStageSprite(stage.characterHolderSocket, silverStageSprite);
        }
        // This also catches records that ran out while their guest was off the podiums.
        // YStartCoolingDown leaves them in the list with isCoolingDown false, so they begin
        // another full wait.
        foreach (var rest in characterCooldowns)
            if (!rest.isCoolingDown) rests!.Start(YStartCoolingDown(rest), WhileRunning.Beside);
    }

    Steps YStartCoolingDown(CharacterCooldown charCooldown)
    {
        charCooldown.isCoolingDown = true;
        yield return charCooldown.cooldown;
        charCooldown.isCoolingDown = false;
        // With the guest elsewhere no podium has to turn gold; the record stays in the list until
        // a later arrival, contest or save deals with it.
        if (!charCooldown.isInSocket) yield break;
        foreach (var stage in stages)
        {
            if (stage.Guest != charCooldown.character) continue;
            ChangeStageSprite(stage.characterHolderSocket, goldStageSprite);
            CheckContestAvailability(charCooldown.character, true);
        }
    }
}
