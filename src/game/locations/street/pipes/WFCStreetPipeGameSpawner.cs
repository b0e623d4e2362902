using TileType = Wrenfold.Custom.Street.WFCStreetPipeGameTile.TileType;

namespace Wrenfold.Custom.Street;

/// <summary>
/// Lays the board: a walk of pipes from the valve to the end, and any pipes around it. It hands the water on from piece to
/// piece, until it comes to the end or out of the pipes.
/// </summary>
public sealed class WFCStreetPipeGameSpawner : WFBehaviour
{
    const int Width = 9, Height = 6, LeastLength = 5;

    /// <summary>The pieces of the walk go down, right, up and left. A new stretch never goes on straight ahead.</summary>
    static readonly (int X, int Y)[] steps = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>The neighbour at each side of a piece.</summary>
    static readonly (int X, int Y)[] neighbours = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    /// <summary>Where it leaks at each side.</summary>
    static readonly Vector2[] leaks = [new(0, 0.424f), new(0.424f, 0), new(0, -0.424f), new(-0.424f, 0)];

    /// <summary>The wheel leaves the mouth of its pipe in sight.</summary>
    static readonly Vector3 aboveOutlet = new(0, 0.17f, 0);

    /// <summary>Two looks of the straight pipe, two of the curve, the double curve and the cross.</summary>
    public Sprite[] tileSprites = [], backTileSprites = [];
    public Sprite? startTileSprite, startBackTileSprite, endTileSprite, endBackTileSprite;

    /// <summary>One for each side.</summary>
    public WFEInstantiateParticleSystem[] endWaterInsts = [];

    /// <summary>The water has come out of the pipes, or to the end of them.</summary>
    public event Action<bool>? OnEnd;

    readonly WFCStreetPipeGameTile[,] tiles = new WFCStreetPipeGameTile[Width, Height];
    TileType[,] tileTypes = new TileType[Width, Height];
    WFEInstantiateParticleSystem? leak;

    /// <summary>The pieces stand row by row.</summary>
    protected override void Created()
    {
        var all = Object.AllBelow<WFCStreetPipeGameTile>(inactiveToo: true);
        for (var i = 0; i < all.Count; i++)
        {
            var tile = tiles[i % Width, i / Width] = all[i];
            (tile.x, tile.y) = (i % Width, i / Width);
            tile.OnFilled += HandOn;
            tile.OnWonGame += Win;
        }
    }

    /// <summary>A new board.</summary>
    public void Spawn(SceneObject? startHandle, SceneObject? endMarker)
    {
        StopParticles();
        Generate();
        foreach (var tile in tiles)
        {
            var type = tileTypes[tile.x, tile.y];
            if (type == TileType.None) type = (TileType)Chance.Int(1, 5);
            (tile.topSR!.Sprite, tile.botSR!.Sprite) = Look(type);
            tile.Init(type);
            var mark = type == TileType.Start ? startHandle : type == TileType.End ? endMarker : null;
            if (mark.Live() == null) continue;
            mark!.Transform.Put(tile.Transform);
            mark.Transform.LocalPosition = type == TileType.Start ? aboveOutlet : Vector3.Zero;
        }
    }

    public void StartWater() => tiles[0, 0].StartWater(0, isSource: true);

    public void StopParticles()
    {
        if (leak.Live()?.particleSys.Live() is not { } drops) return;
        drops.Stop();
        drops.Clear();
    }

    public void Clear()
    {
        StopParticles();
        foreach (var tile in tiles) tile.Clear();
    }

    /// <summary>Draws walks until one has something to do on it. Also a long one may come back to right below the valve.</summary>
    void Generate()
    {
        while (Walk() < LeastLength || tileTypes[0, 1] == TileType.End) { }
    }

    /// <summary>How many pieces it has after the valve. The last one becomes the end.</summary>
    int Walk()
    {
        tileTypes = new TileType[Width, Height];
        tileTypes[0, 0] = TileType.Start;
        var (last, way, placed, isOver) = ((X: 0, Y: 0), -1, 0, false);
        for (var choice = Chance.Int(0, 4); !isOver && TryChoose(last, choice, ref way); choice = Chance.Int(0, 3))
        {
            for (int length = Chance.Int(1, 3), i = 0; i < length; i++)
            {
                var next = (X: last.X + steps[way].X, Y: last.Y + steps[way].Y);
                isOver = !IsOnBoard(next.X, next.Y);
                if (isOver || tileTypes[next.X, next.Y] != TileType.None) break;
                var isFirstLook = Chance.Float(0, 1) < 0.5f;
                tileTypes[next.X, next.Y] = i < length - 1 ? isFirstLook ? TileType.Straight : TileType.Cross : isFirstLook ? TileType.Curve : TileType.DoubleCurve;
                last = next;
                placed++;
            }
        }
        tileTypes[last.X, last.Y] = TileType.End;
        return placed;
    }

    /// <summary>The chosen one of the ways that turn off, or the one after it.</summary>
    bool TryChoose((int X, int Y) from, int choice, ref int way)
    {
        var before = way;
        int[] ways = [.. Enumerable.Range(0, steps.Length).Where(one => one != before)];
        foreach (var one in (ReadOnlySpan<int>)[ways[choice], ways[(choice + 1) % ways.Length]])
        {
            var (x, y) = (from.X + steps[one].X, from.Y + steps[one].Y);
            if (!IsOnBoard(x, y) || tileTypes[x, y] != TileType.None) continue;
            way = one;
            return true;
        }
        return false;
    }

    static bool IsOnBoard(int x, int y) => x is >= 0 and < Width && y is >= 0 and < Height;

    (Sprite? Front, Sprite? Back) Look(TileType type)
    {
        if (type == TileType.Start) return (startTileSprite, startBackTileSprite);
        if (type == TileType.End) return (endTileSprite, endBackTileSprite);
        var look = type switch { TileType.Straight => Chance.Int(0, 2), TileType.Curve => Chance.Int(2, 4), TileType.DoubleCurve => 4, _ => 5 };
        return (tileSprites[look], backTileSprites[look]);
    }

    void HandOn(WFCStreetPipeGameTile tile, int side)
    {
        var (x, y) = (tile.x + neighbours[side].X, tile.y + neighbours[side].Y);
        var entry = (side + 2) % WFCStreetPipeGameTile.Sides;
        if (IsOnBoard(x, y) && tiles[x, y].IsOpen(entry)) tiles[x, y].StartWater(entry);
        else Leak(tile, side);
    }

    void Leak(WFCStreetPipeGameTile tile, int side)
    {
        if (side < endWaterInsts.Length && endWaterInsts[side].Live() is { } drops)
        {
            leak = drops;
            drops.WorldPosition = tile.WorldPosition + leaks[side];
            drops.Play();
        }
        End(hasWon: false);
    }

    void Win() => End(hasWon: true);

    /// <summary>Nothing turns any more.</summary>
    void End(bool hasWon)
    {
        foreach (var tile in tiles) tile.full = true;
        OnEnd?.Invoke(hasWon);
    }
}
