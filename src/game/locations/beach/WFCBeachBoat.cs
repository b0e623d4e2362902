namespace Wrenfold.Custom.Beach;

/// <summary>A boat for two. It sets off when its seat is there.</summary>
public sealed class WFCBeachBoat : PulledVessel
{
    const float Drag = 6;

    public RComponent rCharacterSocket = new();

    protected override IReference[] Needs => [.. base.Needs, rCharacterSocket];

    protected override void Launch()
    {
        base.Launch();
        if (Body is { } hull) hull.Drag = Drag;
    }
}
