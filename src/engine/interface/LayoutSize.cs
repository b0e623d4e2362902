namespace Wrenfold.Engine;

/// <summary>The size that a row, column or grid gives this element. A negative side follows the text or picture on it.</summary>
public sealed class LayoutSize : Component, IPreferSize
{
    public float Width = -1, Height = -1;

    public Vector2 PreferredSize
    {
        get
        {
            var own = Width < 0 || Height < 0 ? Content : default;
            return new(Width < 0 ? own.X : Width, Height < 0 ? own.Y : Height);
        }
    }

    Vector2 Content
    {
        get
        {
            foreach (var part in Object.Parts)
                if (part is IPreferSize content && part != this) return content.PreferredSize;
            return ((LayoutRect)Transform).Size;
        }
    }
}
