namespace Wrenfold.Custom.Street;

/// <summary>
/// A piece of pipe. A tap turns it by a quarter for as long as it is dry. Sides count clockwise from the top; those of the
/// piece itself turn with it.
/// </summary>
public sealed class WFCStreetPipeGameTile : WFBehaviour
{
    public enum TileType { None, Straight, Curve, DoubleCurve, Cross, Start, End }

    public const int Sides = 4;

    const int NoWay = -1, FirstPass = 1, LaterPass = 5;
    const float ToEdge = 0.424f, TurnTime = 0.5f;

    static readonly Vector2[] directions = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>The water has crossed the piece, and leaves it by this side of the board.</summary>
    public event Action<WFCStreetPipeGameTile, int>? OnFilled;
    public event Action? OnWonGame;

    public TileType tileType;

    /// <summary>Quarter turns, clockwise.</summary>
    public int rotation;

    /// <summary>Of the water, in a second.</summary>
    public float speed = 1;
    public int x, y;

    /// <summary>Water has come: it stays as it is.</summary>
    public bool full;
    public SpriteDisplay? topSR, botSR;

    /// <summary>Each stream is a copy of it, with a trail.</summary>
    public SceneObject? waterGo;

    readonly List<SceneObject> streams = [];
    readonly OneRun flowing;
    readonly WorkLock turning;
    int timesEntered;

    public WFCStreetPipeGameTile() => (flowing, turning) = (new(this), new(this));

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), Turn);

    /// <summary>Dry and upright, for a new game.</summary>
    public void Init(TileType type)
    {
        Clear();
        (tileType, rotation, timesEntered, full) = (type, 0, 0, false);
        Glide.Stop(this);
        LocalRotation = 0;
        Tweens.ShakeAngles(Object, new() { Z = 10, Time = TurnTime, Owner = this });
    }

    /// <summary>Takes the water out, also while it runs.</summary>
    public void Clear()
    {
        flowing.Stop();
        foreach (var stream in streams) stream.Remove();
        streams.Clear();
    }

    public bool IsOpen(int side) => tileType == TileType.Start ? Own(side) == 2 : tileType == TileType.End || Exit(Own(side)) != NoWay;

    /// <param name="isSource">The water begins here, whichever way the piece is turned.</param>
    public void StartWater(int side, bool isSource = false)
    {
        full = true;
        flowing.Start(Flow(isSource ? 0 : Own(side)), WhileRunning.Beside);
    }

    void Turn()
    {
        if (full) return;
        rotation = (rotation + 1) % Sides;
        turning.For(TurnTime, Object.First<WFClickableObject>());
        Glide.Angle(this, Object, -90 * rotation, TurnTime, Ease.OutBack);
    }

    int Own(int side) => (side - rotation + Sides) % Sides;

    /// <summary>The side by which water leaves that enters by another one.</summary>
    int Exit(int entry) => tileType switch
    {
        TileType.Straight or TileType.Start when entry % 2 == 0 => 2 - entry,
        TileType.Curve when entry is 1 or 2 => 3 - entry,
        TileType.DoubleCurve => 3 - entry,
        TileType.Cross => Opposite(entry),
        _ => NoWay,
    };

    Steps Flow(int entry)
    {
        if (tileType != TileType.Start) Count();
        var isEnd = tileType == TileType.End;
        var exit = isEnd ? Opposite(entry) : Exit(entry);
        var length = exit == Opposite(entry) ? 2 * ToEdge : MathF.PI / 2 * ToEdge;
        // It begins and ends in the middle of a piece.
        var (share, last) = (tileType == TileType.Start ? 0.5f : 0, isEnd ? 0.5f : 1);
        var stream = waterGo!.Copy(Object);
        streams.Add(stream);
        stream.NeverSaved = true;
        stream.Transform.LocalPosition = PlaceAt(entry, exit, share).At(0);
        stream.Active = true;
        while (share < last)
        {
            yield return Wait.Frame;
            share = MathF.Min(last, share + speed * Clock.FrameTime / length);
            stream.Transform.LocalPosition = PlaceAt(entry, exit, share).At(0);
        }
        if (isEnd) OnWonGame?.Invoke();
        else OnFilled?.Invoke(this, (exit + rotation) % Sides);
    }

    static int Opposite(int side) => (side + 2) % Sides;

    /// <summary>Straight through, or round the corner between two sides.</summary>
    static Vector2 PlaceAt(int entry, int exit, float share)
    {
        var (from, to) = (directions[entry] * ToEdge, directions[exit] * ToEdge);
        if (exit == Opposite(entry)) return Vector2.Lerp(from, to, share);
        var (sin, cos) = MathF.SinCos(share * MathF.PI / 2);
        return from + to - to * cos - from * sin;
    }

    void Count()
    {
        var score = Object.FirstAbove<WFCStreetPipeGameScoreManager>()!;
        score.IncrementScore(WorldPosition, false, ++timesEntered == 1 ? FirstPass : LaterPass);
        if (tileType != TileType.End) return;
        Object.FirstBelow<WFCStreetEndTileHandler>(inactiveToo: true)?.ScaleUp();
        score.IncrementScore(WorldPosition, true, 1);
    }
}
