namespace Wrenfold.Custom;

/// <summary>Each press shows the next of the pictures below it.</summary>
public sealed class WFCMuseumChangeSpaceBackground : WFInteractive
{
    public int curr;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        var pictures = Transform.Children;
        pictures[curr].Object.Active = false;
        curr = (curr + 1) % pictures.Count;
        pictures[curr].Object.Active = true;
    }
}
