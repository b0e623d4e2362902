namespace Wrenfold.Engine;

/// <summary>What a moving object leaves behind it for a while.</summary>
public sealed class TrailDisplay : SolidDisplay
{
    readonly record struct Mark(Vector2 Place, float Time);

    readonly Ribbon ribbon = new();
    readonly List<Mark> marks = [];

    /// <summary>How many seconds the trail reaches back.</summary>
    public float TrailTime = 1;

    /// <summary>How far it has to move for a new point.</summary>
    public float StepLength = 0.1f;

    public float Width = 0.2f;

    /// <summary>The width from the object, at 0, to the end of the trail.</summary>
    public Curve? WidthCurve;

    public Color StartColor = Color.White, EndColor = Color.White.Faded(0);

    /// <summary>Off, it adds nothing more and fades out.</summary>
    public bool IsDrawing = true;

    public void Clear()
    {
        marks.Clear();
        Changed();
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        marks.Clear();
    }

    protected internal override void LateFrame()
    {
        var place = Transform.Position.Flat();
        if (marks.Count == 0 && !IsDrawing) return;
        if (IsDrawing && (marks.Count == 0 || Vector2.Distance(marks[^1].Place, place) >= StepLength)) marks.Add(new(place, Clock.Now));
        var old = 0;
        while (old < marks.Count && marks[old].Time < Clock.Now - TrailTime) old++;
        if (old > 0) marks.RemoveRange(0, old);
        Changed();
    }

    protected override Box Build()
    {
        ribbon.Clear();
        var place = Transform.Position;
        if (IsDrawing) ribbon.Add(place.Flat());
        for (var i = marks.Count - 1; i >= 0; i--) ribbon.Add(marks[i].Place);
        var bounds = ribbon.Build(WidthCurve, Width, StartColor, EndColor, closed: false, roundStart: true, roundEnd: true, LinePicture.Stretch, place.Z);
        return ribbon.Quads.IsEmpty ? new(place, place) : bounds;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(ribbon.Quads, StateOf(Texture.White, mask, Material.Line));
}
