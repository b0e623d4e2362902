namespace Wrenfold.Custom.Bakery;

/// <summary>Steps that go from 0 to 1 in a time, and end exactly there.</summary>
static class Shares
{
    public static Steps Over(float seconds, Action<float> show)
    {
        for (var share = 0f; share < 1;)
        {
            yield return Wait.Frame;
            show(share = MathF.Min(1, share + Clock.FrameTime / seconds));
        }
    }
}
