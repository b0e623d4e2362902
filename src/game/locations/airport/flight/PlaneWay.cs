namespace Wrenfold.Custom.Airport;

/// <summary>One leg of a plane's way behind the window of the control room. Planes are drawn with their nose to the right.</summary>
/// <param name="From">In relation to the plane's parent, as the other end.</param>
/// <param name="Lean">Degrees at its beginning and its end.</param>
readonly record struct PlaneWay(Vector2 From, Vector2 To, Vector2 Lean, float Time)
{
    /// <summary>The plane sets out slowly.</summary>
    /// <param name="along">Told the share of the time and of the height in each frame.</param>
    public Steps Up(Transform plane, Action<float, float>? along = null) => Fly(plane, static t => 1 - MathF.Cos(t * t * MathF.PI / 2), along);

    /// <summary>It comes to rest.</summary>
    public Steps Down(Transform plane, Action<float, float>? along = null) => Fly(plane, static t => MathF.Sin(t * MathF.PI / 2), along);

    public void Put(Transform plane, float t, float height)
    {
        plane.LocalPosition = new(Maths.Blend(From.X, To.X, t), Maths.Blend(From.Y, To.Y, height), plane.LocalPosition.Z);
        plane.LocalAngles = new(0, 0, Maths.Blend(Lean.X, Lean.Y, height));
    }

    Steps Fly(Transform plane, Func<float, float> rise, Action<float, float>? along)
    {
        for (var t = 0f; t < 1;)
        {
            t = MathF.Min(1, t + Clock.FrameTime / Time);
            var height = rise(t);
            Put(plane, t, height);
            along?.Invoke(t, height);
            yield return Wait.Frame;
        }
    }
}
