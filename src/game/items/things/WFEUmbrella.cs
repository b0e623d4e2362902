namespace Wrenfold.Extensions;

/// <summary>Opens in somebody's hand and closes when it is taken away.</summary>
public sealed class WFEUmbrella : WFInteractive
{
    public SoundClip? openingUmbrella, closingUmbrella;
    public WFSocketTag leftHand = new(), rightHand = new(), umbrellaHolder = new();
    public SceneObject? inHand;

    /// <summary>The open umbrella.</summary>
    public Transform? flipThis;

    /// <summary>The folded one.</summary>
    public SceneObject? notInHand;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        var wasOpen = flipThis.Live() is { Object.Active: true };
        Show(open: false);
        if (!wasOpen) return;
        WFSoundManager.Instance?.Play(closingUmbrella);
        HangFromFinger();
    }

    /// <summary>By its handle. Folded, it would dangle below a finger that has taken the canopy.</summary>
    void HangFromFinger()
    {
        const float grip = 0.15f;
        var folded = WFUtilities.CalculateBoundsFromRenderers(Object);
        GetObject<WFDraggableObject>()?.PointerOffset = WorldPosition - (folded.Top - new Vector2(0, grip));
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.HasTag(leftHand.socketTag)) Open(-1, socket);
        else if (socket.HasTag(rightHand.socketTag)) Open(1, socket);
        else if (socket.HasTag(umbrellaHolder.socketTag)) Show(open: false);
        else Refit();
    }

    void Open(int side, WFSocket hand)
    {
        // Whoever holds it since yesterday has opened it then.
        if (hand.IsPlayingSoundThisReceive) WFSoundManager.Instance?.Play(openingUmbrella);
        Show(open: true, side);
    }

    void Show(bool open, int side = 1)
    {
        if (flipThis.Live() is { } canopy)
        {
            canopy.LocalScale = new(side, 1, 1);
            canopy.Object.Active = open;
        }
        if (notInHand.Live() is { } folded) folded.Active = !open;
        Refit();
    }

    void Refit() => GetObject<WFDraggableObject>()?.Physics.Refit();
}
