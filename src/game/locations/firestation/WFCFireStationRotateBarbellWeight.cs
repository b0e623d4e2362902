namespace Wrenfold.Custom.FireStation;

/// <summary>A dumb-bell that lies on its side wherever it is put down.</summary>
public sealed class WFCFireStationRotateBarbellWeight : WFInteractive
{
    public float angleOnGround, adjustHeight;

    /// <summary>What is drawn of it.</summary>
    public Transform? toAdjust;

    /// <summary>Where a finger meets it as it lies.</summary>
    public BoxCollider? onFloor;

    /// <summary>Where a finger meets it as it stands. The next day begins with how it lies.</summary>
    [Stored] Vector2 bxcdSize, bxcdOffset;

    protected override void Started()
    {
        if (bxcdSize == Vector2.Zero && Object.First<BoxCollider>() is { } touched) (bxcdSize, bxcdOffset) = (touched.Size, touched.Offset);
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: _ => Lie(true));
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Lie(false);

    protected override void OnGroundDroped(object sender, Contact collision) => Lie(true);

    protected override void OnGroundPlaced(object sender, Collider collider) => Lie(true);

    void Lie(bool lies)
    {
        if (toAdjust.Live() is { } picture)
        {
            picture.LocalAngles = new(0, 0, lies ? angleOnGround : 0);
            picture.LocalPosition = new Vector2(0, lies ? adjustHeight : 0).At(0);
        }
        if (Object.First<BoxCollider>() is not { } touched) return;
        if (!lies) (touched.Size, touched.Offset) = (bxcdSize, bxcdOffset);
        else if (onFloor.Live() is { } lying) (touched.Size, touched.Offset) = (lying.Size, lying.Offset);
    }
}
