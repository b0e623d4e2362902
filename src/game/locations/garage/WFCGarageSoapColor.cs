namespace Wrenfold.Custom;

/// <summary>The colour of the foam that a bottle of soap makes.</summary>
public sealed class WFCGarageSoapColor : WFBehaviour
{
    const float Clear = 0.6f;

    public Color color = Color.White;

    /// <summary>Which pipe shows it.</summary>
    public int num;

    protected override void Created() => color.A = Clear;
}
