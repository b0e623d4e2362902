namespace Wrenfold.Custom;

/// <summary>Follows the finger. Held over somebody for a while it has the machine look what they have; let go, it glides home.</summary>
public sealed class WFCPreschoolHealthMachineScanner : WFInteractive
{
    const float CountTime = 0.7f, WayHome = 0.5f;

    /// <summary>Where it rests, in relation to its parent.</summary>
    [Unsaved] public Vector3 origin;
    public WFCPreschoolHealthMachine? healthMachine;

    readonly OneRun counting;
    bool alreadyCalled;

    public WFCPreschoolHealthMachineScanner() => counting = new(this);

    protected override void Started()
    {
        origin = Transform.LocalPosition;
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Glide.Stop(this);
        Raise(true);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        WorldPosition = position;
        if (UnderTool.Find<WFECharacterController>(Object, position) is { } character)
        {
            if (!alreadyCalled) Scan(character);
            return;
        }
        // Whoever feels poorly may stand out of view.
        WFCameraManager.Instance?.ScrollWith(position);
        if (healthMachine.Live() is { IsExamining: false }) LoseContact();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        LoseContact();
        Raise(false);
        Glide.LocalPlace(this, Object, origin.Flat(), WayHome);
    }

    void Scan(WFECharacterController patient)
    {
        if (healthMachine.Live() is not { } machine || WFUtilities.GetIdentifier(patient) is not { } identifier) return;
        alreadyCalled = true;
        machine.StopAds();
        machine.PlayAudio();
        counting.Start(CountDown(machine, identifier.ID));
    }

    /// <summary>Nobody is under it any more: what has begun ends, and the next contact counts anew.</summary>
    void LoseContact()
    {
        if (!alreadyCalled) return;
        alreadyCalled = false;
        counting.Stop();
        healthMachine.Live()?.StopAudio();
        healthMachine.Live()?.StopMachine();
    }

    static Steps CountDown(WFCPreschoolHealthMachine machine, int id)
    {
        foreach (var picture in machine.countDownFrames)
        {
            machine.Count(picture);
            yield return CountTime;
        }
        machine.StartMachine(id);
    }

    void Raise(bool isHeld)
    {
        if (GetObject<WFClickableObject>() is { } input) input.UpdateSorting(input.SortingOrder, isHeld ? SpriteLayer.S_DRAGGABLE : SpriteLayer.S_INTERACTIVE);
    }

    void Rest()
    {
        LoseContact();
        Glide.Stop(this);
        Raise(false);
        Transform.LocalPosition = origin;
    }
}
