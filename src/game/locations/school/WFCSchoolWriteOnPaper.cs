namespace Wrenfold.Custom;

/// <summary>A paper that gets a mark in the colour of the pen that is held over it. A pen let go there returns, and hides no mark.</summary>
public sealed class WFCSchoolWriteOnPaper : WFBehaviour
{
    public RObject blueGrade = new(), redGrade = new(), yellowGrade = new();

    protected override void Started()
    {
        var hoverArea = Object.First<WFHovering>()!;
        Sockets.HearOver(this, hoverArea, enter: Mark, drop: Return);
    }

    void Mark(object sender, WFDraggableObject pen, Vector2 position)
    {
        if (GradeOf(pen.Name) is not { } grade) return;
        foreach (var known in (RObject[])[blueGrade, redGrade, yellowGrade])
            if (known.Target is { } picture) picture.Active = known == grade;
    }

    void Return(object sender, WFDraggableObject pen, Vector2 position)
    {
        if (GradeOf(pen.Name) != null) Run(GoHome(pen));
    }

    static Steps GoHome(WFDraggableObject pen)
    {
        yield return Wait.EndOfFrame;
        if (pen.Live() is { IsMoving: false, CurrentSocketParent: null }) pen.GlideHome();
    }

    RObject? GradeOf(string name)
    {
        return Has("blue") ? blueGrade : Has("red") ? redGrade : Has("yellow") ? yellowGrade : null;

        bool Has(string colour) => name.Contains(colour, StringComparison.OrdinalIgnoreCase);
    }
}
