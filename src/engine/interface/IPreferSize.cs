namespace Wrenfold.Engine;

/// <summary>Says how large its element would like to be. Rows, columns and grids ask for it.</summary>
public interface IPreferSize
{
    Vector2 PreferredSize { get; }
}
