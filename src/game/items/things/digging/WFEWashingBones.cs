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

    readonly WorkLock washing;

    public WFEWashingBones() => washing = new(this);

    protected override void Started()
    {
        Sockets.Hear(this, socket, HandleSocketReceive, HandleSocketRemove);
        if (inWater) Wash(Bone);
    }

    WFEDinoBones? Bone => socket!.Object.FirstBelow<WFEDinoBones>();

    /// <summary>Nobody sees it under water, so a finger there means the tub.</summary>
    void Wash(WFEDinoBones? bone)
    {
        if (bone == null) return;
        bone.StartWashing();
        washing.Take(bone.GetObject<WFDraggableObject>()?.Physics.DraggableCollider);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        inWater = !inWater;
        foreach (var display in animationTr!.Object.AllBelow<SpriteDisplay>()) display.Enabled = !display.Enabled;
        socket!.Transform.Position = (inWater ? firstPosition : secondPosition)!.Position;
        washing.Release();
        if (inWater) Wash(Bone);
        else Bone?.StopWashing();
    }

    void HandleSocketReceive(object sender, WFDraggableObject thing)
    {
        if (inWater) Wash(thing.Object.First<WFEDinoBones>());
    }

    void HandleSocketRemove(object sender, WFDraggableObject thing)
    {
        washing.Release();
        thing.Object.First<WFEDinoBones>()?.StopWashing();
    }
}
