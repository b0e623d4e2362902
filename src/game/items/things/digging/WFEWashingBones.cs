namespace Wrenfold.Extensions;

/// <summary>A tray that a press lowers into the water, where the bone on it is washed, and lifts out again.</summary>
public sealed class WFEWashingBones : WFInteractive
{
    public WFSocket? socket;

    /// <summary>The pictures below it change places with each press.</summary>
    public Transform? animationTr;

    /// <summary>Where the tray is in the water, and out of it.</summary>
    public Transform? firstPosition, secondPosition;
    public bool inWater;

    protected override void Started()
    {
        Sockets.Hear(this, socket, HandleSocketReceive, HandleSocketRemove);
        if (inWater) Bone?.StartWashing();
    }

    WFEDinoBones? Bone => socket!.Object.FirstBelow<WFEDinoBones>();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        inWater = !inWater;
        foreach (var display in animationTr!.Object.AllBelow<SpriteDisplay>()) display.Enabled = !display.Enabled;
        socket!.Transform.Position = (inWater ? firstPosition : secondPosition)!.Position;
        if (inWater) Bone?.StartWashing();
        else Bone?.StopWashing();
    }

    void HandleSocketReceive(object sender, WFDraggableObject thing)
    {
        if (inWater) thing.Object.First<WFEDinoBones>()?.StartWashing();
    }

    void HandleSocketRemove(object sender, WFDraggableObject thing) => thing.Object.First<WFEDinoBones>()?.StopWashing();
}
