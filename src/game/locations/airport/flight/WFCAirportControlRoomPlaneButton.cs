namespace Wrenfold.Custom.Airport;

/// <summary>Lets the plane take off, or land, from the control room. While another plane is about it waits for that.</summary>
public sealed class WFCAirportControlRoomPlaneButton : WFInteractive
{
    /// <summary>For taking off; else for landing.</summary>
    public bool isTakeOffButton;
    public SoundClip? actionSound;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (WFCAirportControlRoomPlaneManager.Instance.Live() is not { IsReady: true } tower || tower.inAir == isTakeOffButton) return;
        var others = tower.otherPlanes.Live();
        if (others is not { restrictFlight: true }) WFSoundManager.Instance?.Play(actionSound);
        (tower.landLight!.Active, tower.flyLight!.Active) = (!isTakeOffButton, isTakeOffButton);
        if (others is { isInFlight: true }) others.restrictFlight = true;
        else tower.TurnAround();
    }
}
