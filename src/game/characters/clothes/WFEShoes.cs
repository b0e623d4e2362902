namespace Wrenfold;

/// <summary>A pair of shoes: side by side while it is carried, one on each foot while it is worn.</summary>
public class WFEShoes : WFInteractive
{
    [Record]
    public sealed class ShoesStates
    {
        public SpriteDisplay? LeftRenderer, RightRenderer;
    }

    public ShoesStates shoesStates = new();

    /// <summary>The worn shoes are drawn behind the outfit.</summary>
    public bool behindClothing;
}
