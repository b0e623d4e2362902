namespace Wrenfold.Custom.Street;

/// <summary>A lamp, and all that shines with it.</summary>
public sealed class WFCStreetLight : WFBehaviour
{
    public List<SpriteDisplay> renderers = [];

    /// <summary>Those in the list are switched, and not its own picture.</summary>
    public bool multipleRendering;

    protected override void Started()
    {
        if (!Fill<SpriteDisplay>(out var own)) return;
        // It begins dark every day.
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn: false, on =>
        {
            if (!multipleRendering) own.Enabled = on;
            else
                foreach (var light in renderers)
                    if (light.Live() != null) light.Enabled = on;
        });
    }
}
