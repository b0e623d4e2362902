namespace Wrenfold.Engine;

/// <summary>A component whose look takes on a colour: what tweens and fades change.</summary>
public interface ITinted
{
    Color Color { get; set; }
}
