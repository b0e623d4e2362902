namespace Wrenfold.Extensions;

/// <summary>What a finger touches of the thing above while this picture of it shows: all of a closed door, the edge of an open one.</summary>
public sealed class TouchArea : WFBehaviour
{
    public Vector2 Size = Vector2.One, Offset;

    protected override void SwitchedOn()
    {
        if (Object.Parent?.First<BoxCollider>() is { } touched) (touched.Size, touched.Offset) = (Size, Offset);
    }
}
