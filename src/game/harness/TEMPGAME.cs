namespace Wrenfold.Harness;

/// <summary>Holds pictures by their addresses, for a look at them.</summary>
public sealed class TEMPGAME : Behaviour
{
    public string[] imageUrls = [];
    public List<Texture> textures = [];
}
