namespace Wrenfold.Extensions;

/// <summary>Lights up in somebody's hand and goes out when it leaves that; there a tap switches it as well.</summary>
public sealed class WFEFlashLight : WFInteractive
{
    /// <summary>The hands. What one sounds like when something enters is the click of the switch.</summary>
    public WFSocketTag leftHand = new(), rightHand = new();

    /// <summary>The beam, which shows as long as the light is on.</summary>
    public SpriteDisplay? lightSprite;

    OwnedSound? aud;
    bool isLoaded;

    bool isOn => lightSprite.Live() is { Enabled: true };

    protected override void Started()
    {
        aud = new(this, leftHand.enterClip.Live() ?? rightHand.enterClip);
        CallLater(nameof(HandleLoad), 0.1f);
    }

    /// <summary>By now the hands have taken in what a load gave back to them.</summary>
    void HandleLoad() => isLoaded = true;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        // What a load puts back into a hand stays as it was.
        if (isLoaded && !WFSharing.isLoading && IsHand(socket)) Switch(true);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (IsHand(socket)) Switch(false);
    }

    protected override void OnTapped(object sender, Vector2 position)
    {
        if (GetObject<WFDraggableObject>()?.CurrentSocketParent is { } socket && IsHand(socket)) Switch(!isOn);
    }

    bool IsHand(WFSocket socket) => socket.HasTag(leftHand.socketTag) || socket.HasTag(rightHand.socketTag);

    void Switch(bool on)
    {
        if (lightSprite.Live() is { } beam)
        {
            beam.Enabled = on;
            foreach (var light in beam.Object.AllBelow<SceneLight>()) light.Enabled = on;
        }
        PlaySound();
    }

    void PlaySound() => aud?.Play();
}
