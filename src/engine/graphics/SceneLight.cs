namespace Wrenfold.Engine;

/// <summary>A lamp. Its light shows on displays whose material has the shader "Lit", and through the dark of "Dusk".</summary>
public sealed class SceneLight : Behaviour
{
    /// <summary>As many as the shaders take; more than these do not shine at once in one view.</summary>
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

    /// <summary>Light everywhere, until the next update.</summary>
    internal static void Flash() => (places[0], colors[0]) = (new(0, 0, float.MaxValue, 0), Vector4.One);

    /// <summary>Those whose light reaches into the view.</summary>
    internal static void Update()
    {
        var count = 0;
        for (var i = 0; i < shining.Count && count < Most; i++)
        {
            var (light, place) = (shining[i], shining[i].Transform.Position);
            if (Cameras.Main?.View is { } view && (place.X + light.Reach < view.Left || place.X - light.Reach > view.Right)) continue;
            places[count] = new(place.X, place.Y, light.Reach, 0);
            colors[count++] = (Vector4)light.Color * light.Strength;
        }
        places.AsSpan(count).Clear();
        colors.AsSpan(count).Clear();
    }
}
