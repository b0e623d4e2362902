namespace Wrenfold.Custom.Petstore;

/// <summary>Whoever is behind two drawn curtains is out of sight, and nobody else is put there.</summary>
public sealed class WFCPetstoreCurtainSocket : WFBehaviour
{
    const float Drawn = 0.95f;

    public WFClickableObject? curtainLeft, curtainRight;
    public SceneObject? petSocket;

    protected override void Started()
    {
        foreach (var curtain in (WFClickableObject?[])[curtainLeft, curtainRight]) Touches.Hear(this, curtain, up: LookSoon, drag: Look);
        Look();
    }

    /// <summary>The curtains are about to open by themselves.</summary>
    public void Open()
    {
        CancelCalls(nameof(Look));
        petSocket.Live()?.Active = true;
    }

    void Look(object sender, Vector2 position) => Look();

    /// <summary>A tap draws a curtain all the way.</summary>
    void LookSoon(object sender, Vector2 position) => CallLater(nameof(Look), 0.5f);

    void Look() => petSocket.Live()?.Active = !(IsDrawn(curtainLeft) && IsDrawn(curtainRight));

    static bool IsDrawn(WFClickableObject? curtain) => curtain.Live() is { } cloth && MathF.Abs(cloth.Scale.X) > Drawn;
}
