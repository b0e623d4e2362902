namespace Wrenfold.Custom.Airport;

/// <summary>Keeps the colour and the sticker of the big plane.</summary>
public sealed class WFCAirportPlaneSkinSaver : WFBehaviour
{
    public static WFCAirportPlaneSkinSaver? Instance { get; private set; }

    public Color paintColor = Color.White;

    /// <summary>1 to 5, or 0 for none.</summary>
    public int stickerIndex;

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    public static void SetColor(Color colour)
    {
        if (Instance.Live() is { } saver) saver.paintColor = colour;
    }
}
