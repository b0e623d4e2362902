namespace Wrenfold.Engine;

/// <summary>A lamp. Only displays whose material has the shader "Lit" show its light.</summary>
public sealed class SceneLight : Behaviour
{
    /// <summary>As many as the shader takes; more than these do not shine.</summary>
    internal const int Most = 16;

    static readonly List<SceneLight> shining = [];
    static readonly Vector4[] places = new Vector4[Most], colors = new Vector4[Most];

    public Color Color = Color.White;

    /// <summary>How far it reaches, in the world.</summary>
    public float Reach = 3;

    public float Strength = 1;

    /// <summary>Place and reach of each lamp; a reach of 0 where there is none.</summary>
    internal static ReadOnlySpan<Vector4> Places => places;

    internal static ReadOnlySpan<Vector4> Colors => colors;

    protected internal override void SwitchedOn() => shining.Add(this);

    protected internal override void SwitchedOff() => shining.Remove(this);

    internal static void Update()
    {
        for (var i = 0; i < Most; i++)
        {
            var light = i < shining.Count ? shining[i] : null;
            var place = light?.Transform.Position ?? default;
            places[i] = new(place.X, place.Y, light?.Reach ?? 0, 0);
            colors[i] = light == null ? default : (Vector4)light.Color * light.Strength;
        }
    }
}
