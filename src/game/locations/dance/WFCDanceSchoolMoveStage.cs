namespace Wrenfold.Custom;

/// <summary>The lever of a stage that hangs from the ceiling. People stand and things lie on it as long as it hangs low; when it goes up they come off.</summary>
public sealed class WFCDanceSchoolMoveStage : WFBehaviour
{
    const float Trip = 1;

    /// <summary>These stand at 0 below their parents while it hangs low.</summary>
    public RObject stage = new();
    public RObject leverOn = new(), leverOff = new();

    /// <summary>Where people stand on it.</summary>
    public WFSocket? charSocket;
    public WFSocket[] moreSockets = [];

    /// <summary>Goes along with the stage, and has a place for a disc that falls out on the way up.</summary>
    public SceneObject? cdSocket;

    /// <summary>How high it hangs out of sight.</summary>
    public float yValue = 6.7f;
    public SoundClip? onSound, offSound;

    /// <summary>It hangs low, or is on its way down.</summary>
    public bool isOn;

    readonly WorkLock work;
    WFClickableObject? clickable;
    WFCDanceSchoolExtraStage? extraStage;
    OwnedSound? audContrOn, audContrOff;
    StateGate? places;

    public WFCDanceSchoolMoveStage() => work = new(this);

    List<WFPlacementCollider> Surfaces => stage.Target?.AllOwn<WFPlacementCollider>(inactiveToo: true) ?? [];

    protected override void Started()
    {
        Fill(out clickable);
        Fill(out extraStage);
        (audContrOn, audContrOff) = (new(this, onSound), new(this, offSound));
        places = new StateGate(this).WhenOpen(charSocket).WhenOpen(moreSockets);
        Taps.Hear(this, clickable, Press);
        RefWait.When(this, HandleAfterLoad, stage, leverOn, leverOff);
        SaveCare.Of(this).Settle(HandleAfterLoad);
    }

    /// <summary>At once where it belongs.</summary>
    void HandleAfterLoad()
    {
        if (stage.Target == null) return;
        Glide.Stop(this);
        Put(isOn ? 0 : yValue);
        ShowLever();
        if (!isOn) Clear();
        ActivateBoxcol();
        extraStage.Live()?.HandleAfterLoad();
    }

    void Press()
    {
        isOn = !isOn;
        ShowLever();
        (isOn ? audContrOn : audContrOff)!.Play();
        if (!isOn)
        {
            extraStage.Live()?.HidePlatform();
            Clear();
        }
        work.Release();
        work.Take(clickable);
        Move(isOn ? 0 : yValue, Trip);
    }

    /// <summary>Out of sight, for an entrance.</summary>
    internal void Hide(float height)
    {
        Clear();
        Put(height);
    }

    /// <summary>Slowly down, with the lever free to send it back.</summary>
    internal void Enter(float seconds)
    {
        isOn = true;
        ShowLever();
        work.Release();
        Move(0, seconds);
    }

    void Move(float y, float seconds)
    {
        places!.Set(false);
        if (cdSocket.Live() is { } along) Glide.LocalPlace(this, along, new(along.Transform.LocalPosition.X, y), seconds, Ease.Linear);
        if (stage.Target is { } platform) Glide.LocalPlace(this, platform, new(platform.Transform.LocalPosition.X, y), seconds, Ease.Linear, Arrive);
    }

    void Arrive()
    {
        ActivateBoxcol();
        extraStage.Live()?.ActivateBoxcol();
    }

    void ActivateBoxcol()
    {
        work.Release();
        if (isOn)
            foreach (var surface in Surfaces) surface.EnableCollider();
        places!.Set(isOn);
    }

    void Put(float y)
    {
        foreach (var part in (ReadOnlySpan<SceneObject?>)[stage.Target, cdSocket.Live()])
            if (part != null) part.Transform.LocalPosition = part.Transform.LocalPosition with { Y = y };
    }

    void ShowLever() => OneShown.Either(isOn, leverOn.Target, leverOff.Target);

    void Clear()
    {
        // First, or whoever steps off would come down on them.
        foreach (var surface in Surfaces) surface.DisableCollider();
        StepOff(charSocket);
        foreach (var place in moreSockets) StepOff(place);
        cdSocket.Live()?.FirstBelow<WFSocket>()?.DiscardAll();
    }

    static void StepOff(WFSocket? place)
    {
        if (place.Live() is not { Count: > 0 } spot) return;
        var people = spot.DraggablesList.ToArray();
        spot.DiscardAll();
        foreach (var one in people)
        {
            one.Object.First<WFECharacterController>()?.ChangeToStanding();
            one.StepAside(0);
        }
    }
}
