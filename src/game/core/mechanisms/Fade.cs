namespace Wrenfold.Core;

/// <summary>
/// Blends everything that shows below a thing to an alpha; colours stay. Each picture goes on from where it is, and the
/// fade ends when all are there. A new one takes the place of the last.
/// <code>ghost.To(0, speed: 2);</code>
/// </summary>
public sealed class Fade(WFBehaviour owner)
{
    readonly List<ITinted> pictures = [];
    Routine? run;

    public bool IsRunning => run is { HasEnded: false };

    /// <param name="speed">How much of the alpha changes in a second.</param>
    /// <param name="root">What is faded, if not the owner's own object.</param>
    public void To(float alpha, float speed, SceneObject? root = null)
    {
        Stop();
        if (owner.Object.IsShown) run = owner.Run(Blend(root ?? owner.Object, alpha, speed));
        else Set(root ?? owner.Object, alpha);
    }

    public void Stop() => run?.Stop();

    public static void Set(SceneObject root, float alpha)
    {
        foreach (var picture in root.AllBelow<ITinted>(inactiveToo: true)) picture.Color = picture.Color with { A = alpha };
    }

    Steps Blend(SceneObject root, float alpha, float speed)
    {
        pictures.Clear();
        root.AllBelow(true, pictures);
        for (var isThere = false; !isThere;)
        {
            isThere = true;
            foreach (var picture in pictures)
            {
                if (picture.Live() == null) continue;
                var next = Maths.StepTo(picture.Color.A, alpha, speed * Clock.FrameTime);
                picture.Color = picture.Color with { A = next };
                isThere &= next == alpha;
            }
            if (!isThere) yield return Wait.Frame;
        }
    }
}
