namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    WFAudioController? sleepAudioController;
    Routine? fadeOutSoundRoutine;

    /// <summary>Breath, heard for a while after falling asleep.</summary>
    public WFAudioController? SleepAudioController
    {
        get => sleepAudioController.Live() ?? (sleepAudioController = MakeSleepSound());
        set => sleepAudioController = value;
    }

    WFAudioController? MakeSleepSound()
    {
        if (WFPoolManager.Instance is not { } pool) return null;
        var own = gender == CharacterGender.Female ? pool.sleepAudioGirl : bodyType == CharacterBodyType.Baby ? pool.sleepAudioBaby : null;
        if (WFSoundManager.Instance?.AllocForCustomUse(own.Live() ?? pool.sleepAudioGeneral, true, true, Transform) is not { } breath) return null;
        breath.Loop = true;
        return breath;
    }

    protected override void SwitchedOn()
    {
        EnableBody();
        ChangeState(CharState.Standing, false);
        OpenEyes();
    }

    public override void ChangeState(CharState new_state, bool force)
    {
        if (new_state == charState && !force) return;
        var wakesUp = charState == CharState.Sleeping;
        switch (new_state)
        {
            case CharState.Standing:
                visualData.ChangeToStand();
                if (wakesUp) EnableBody();
                ChangedToStand();
                break;
            case CharState.Sitting:
                visualData.ChangeToSit();
                if (wakesUp) EnableBody();
                ChangedToSit();
                break;
            case CharState.Sleeping:
                visualData.ChangeToSleep();
                DisableBody();
                ChangedToSleep();
                break;
        }
        charState = new_state;
        PlaceParts();
        SetFaceRenderersPosition();
        TellPosture();
        if (new_state == CharState.Standing) StandOnFeet();
        HoldInSight();
    }

    /// <summary>Places all parts anew, as they lie in the present posture.</summary>
    public void ForceUpdatePositions()
    {
        PlaceParts();
        ChangeState(charState, true);
    }

    void PlaceParts()
    {
        if (WFECharacterDataHolder.Instance is not { } rows) return;
        rows.GetData(this);
        if (Face is { } face) MouthOffset(face);
        SpreadOverBody();
    }

    /// <summary>What touches somebody finds the middle of a sleeper too, who lies around the place that others stand on.</summary>
    void SpreadOverBody()
    {
        if (Object.First<PolygonCollider>() is not { Points: { Length: > 0 } outline }) return;
        var (top, bottom) = (outline.Max(static point => point.Y), outline.Min(static point => point.Y));
        var region = Object.AllOwn<WFHovering>().Find(static one => one.hoverTag.IsEqual(WFTagsDefinitions.DefaultHoverTags.Character));
        if (region?.Object.First<BoxCollider>() is { } box) (box.Size, box.Offset) = (box.Size with { Y = top - bottom }, new(0, (top + bottom) / 2));
    }

    /// <summary>Lets the solid collider end at the feet; a held person is larger, and a towel in a hand may hang lower, which does not count.</summary>
    internal void StandOnFeet()
    {
        const float tiny = 4096;
        if (DraggableObject.Sprites is not { } pictures) return;
        var scale = pictures.Scale;
        pictures.Scale = Vector2.One;
        foreach (var hand in socketData.Hands) hand.Scale /= tiny;
        Physics.UpdateSupportCollider();
        foreach (var hand in socketData.Hands) hand.Scale *= tiny;
        pictures.Scale = scale;
    }

    public override void ChangedToStand()
    {
        StopSleepSound();
        base.ChangedToStand();
    }

    public override void ChangedToSit()
    {
        StopSleepSound();
        base.ChangedToSit();
    }

    public override void ChangedToSleep()
    {
        if (SleepAudioController is { } breath)
        {
            breath.Play();
            fadeOutSoundRoutine = breath.Run(breath.FadeOutWithDelay(3));
        }
        base.ChangedToSleep();
    }

    void StopSleepSound()
    {
        fadeOutSoundRoutine?.Stop();
        sleepAudioController.Live()?.Stop();
    }

    /// <summary>All places of the body take things again.</summary>
    public void EnableBody()
    {
        foreach (var slot in socketData.FreeAsleep) slot.SetCollider(true);
        socketData.mouth.Live()?.SetCollider(true);
        foreach (var slot in socketData.CoveredAsleep) socketData.Show(this, slot, true);
    }

    bool TakesHatOffAsleep => socketData.hat.Live()?.Object.FirstBelow<WFEHat>() is { Enabled: true, discardWhenSleeping: true };

    /// <summary>
    /// A sleeper holds nothing and wears nothing on the head but a nightcap. What is on the body shows as far as the body
    /// itself does. A baby keeps its dummy.
    /// </summary>
    public void DisableBody()
    {
        foreach (var slot in socketData.FreeAsleep)
        {
            if (slot != socketData.hat || TakesHatOffAsleep) slot.DiscardAll();
            slot.SetCollider(false);
        }
        if (bodyType != CharacterBodyType.Baby && socketData.mouth.Live() is { } mouth)
        {
            foreach (var held in mouth.Object.AllBelow<WFDraggableObject>(inactiveToo: true)) held.BeginDrop();
            mouth.SetCollider(false);
        }
        foreach (var slot in socketData.CoveredAsleep) socketData.Show(this, slot, visualData.ShowsBodyAsleep);
    }

    private protected override void ShowEyes(bool open)
    {
        if (open) visualData.OpenEyes();
        else visualData.CloseEyes();
    }
}
