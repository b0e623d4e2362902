namespace Wrenfold.Custom;

/// <summary>
/// A bead of the bead maze. It hops from place to place along its wires, up to the top wire and down another one, and past
/// no other bead. A tap makes it hop to where there is room.
/// </summary>
public sealed class BeadCircles : WFInteractive
{
    /// <summary>How far a finger goes for one hop.</summary>
    const float Pull = 0.4f;

    const int Rows = 5;

    /// <summary>The places on the top wire. Below every second one hangs a wire with four more.</summary>
    static readonly float[] columns = [202.641f, 202.941f, 203.241f, 203.541f, 203.781f, 204.041f, 204.341f, 204.621f, 204.941f];
    static readonly float[] heights = [6.181f, 5.856f, 5.531f, 5.206f, 4.881f];

    public SoundClip? sound;

    /// <summary>Where it hopped to last, or where the finger came down.</summary>
    Vector2 refPos;
    bool isTap;
    OwnedSound? soundCtrl;

    static bool IsCell(int row, int column) => row == 0 || column % 2 == 1;

    static Vector2 Place(int row, int column) => new(columns[column], heights[row]);

    (int Row, int Column) Cell
    {
        get
        {
            var (cell, least) = ((0, 0), float.MaxValue);
            for (var row = 0; row < Rows; row++)
                for (var column = 0; column < columns.Length; column++)
                    if (IsCell(row, column) && Vector2.Distance(Place(row, column), WorldPosition) is var away && away < least) (cell, least) = ((row, column), away);
            return cell;
        }
    }

    protected override void Started() => soundCtrl = new(this, sound);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        (refPos, isTap) = (position, true);
        SetupMatrix();
    }

    /// <summary>Free is where no bead is now, whatever was the case yesterday.</summary>
    void SetupMatrix()
    {
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < columns.Length; column++) Matrix.freeMatrix[row + 1][column + 1] = IsCell(row, column);
        foreach (var bead in Object.Parent!.AllBelow<BeadCircles>())
            Matrix.freeMatrix[bead.Cell.Row + 1][bead.Cell.Column + 1] = false;
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        var way = position - refPos;
        isTap &= way.Length() < WFDraggableObject.Roll;
        // A finger that goes askew pulls the bead along whichever wire is there.
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) _ = HopSideways(way.X) || HopUpright(way.Y);
        else _ = HopUpright(way.Y) || HopSideways(way.X);
    }

    bool HopSideways(float way) => MathF.Abs(way) > Pull && HopTo(Cell.Row, Cell.Column + MathF.Sign(way));

    bool HopUpright(float way) => MathF.Abs(way) > Pull && HopTo(Cell.Row - MathF.Sign(way), Cell.Column);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!isTap) return;
        var (row, column) = Cell;
        _ = HopTo(row - 1, column) || HopTo(row + 1, column) || HopTo(row, column + 1) || HopTo(row, column - 1);
    }

    bool HopTo(int row, int column)
    {
        // The table has a border that is never free.
        if (!Matrix.freeMatrix[row + 1][column + 1]) return false;
        soundCtrl!.Play();
        var old = Cell;
        WorldPosition = refPos = Place(row, column);
        Matrix.freeMatrix[row + 1][column + 1] = false;
        Matrix.freeMatrix[old.Row + 1][old.Column + 1] = true;
        return true;
    }
}
