namespace Wrenfold.Custom;

/// <summary>Lays the blocks below it out, from the lower left on.</summary>
public sealed class MapBuildings : Behaviour
{
    const int Columns = 5, Rows = 4;

    static readonly Vector2 spacing = new(13, 8);

    protected override void Started()
    {
        for (var i = 0; i < Math.Min(Columns * Rows, Transform.Children.Count); i++)
            Transform.Children[i].LocalPosition = (new Vector2(i % Columns, i / Columns) * spacing).At(0);
    }
}
