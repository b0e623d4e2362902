namespace Wrenfold.Custom.Police;

/// <summary>A blind that follows a finger up and down. A tap lets it down, or rolls it up.</summary>
public sealed class WFCPoliceCurtainSliding : WFInteractive
{
    /// <summary>It grows on the way down, not on the way up.</summary>
    public bool isLeft = true;
    public float speed = 0.05f, minFloat = 0.2f, maxFloat = 1;
    [Unsaved] public Vector2 lastMousePosition;

    Vector2 landing;
    bool isPulled;

    protected override void Started() => SaveCare.Of(this).Settle(() => Glide.Finish(this));

    protected override void OnPointerDown(object sender, Vector2 position) => (landing, lastMousePosition, isPulled) = (position, position, false);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!isPulled) Glide.Scale(this, Object, new(1, Scale.Y > (minFloat + maxFloat) / 2 ? minFloat : maxFloat), 0.5f);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        // The tip of a finger rolls in a tap.
        if (position == lastMousePosition || !isPulled && Vector2.Distance(position, landing) <= WFClickableObject.Roll) return;
        isPulled = true;
        Glide.Stop(this);
        var grows = isLeft ? position.Y < lastMousePosition.Y : position.Y > lastMousePosition.Y;
        Scale = new(1, Math.Clamp(Scale.Y + (grows ? speed : -speed), minFloat, maxFloat));
        lastMousePosition = position;
    }
}
