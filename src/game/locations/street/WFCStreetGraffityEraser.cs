namespace Wrenfold.Custom.Street;

/// <summary>Leaves a line behind wherever it is carried. The longest one loses its beginning.</summary>
public sealed class WFCStreetGraffityEraser : WFInteractive
{
    const float Step = 0.1f;
    const int Most = 100;

    public LineDisplay? lineRend;
    List<Vector3>? points;

    protected override void Started()
    {
        // What was drawn the day before may belong to another place.
        lineRend.Live()?.PointCount = 0;
        RoomChange.Hear(this, HearRoom);
    }

    /// <summary>No line leads from one room to the next.</summary>
    void HearRoom(WFGeneralGameManager.RoomInformations room) => points = null;

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        var point = position.At(0);
        if (points != null && Vector3.Distance(points[^1], point) <= Step) return;
        (points ??= []).Add(point);
        if (points.Count > Most) points.RemoveAt(0);
        if (lineRend.Live() is not { } line) return;
        line.PointCount = points.Count;
        for (var i = 0; i < points.Count; i++) line.SetPoint(i, points[i]);
    }
}
