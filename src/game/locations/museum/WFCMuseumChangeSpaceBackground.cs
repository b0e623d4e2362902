namespace Wrenfold.Custom;

/// <summary>Each press shows the next of the pictures below it.</summary>
public sealed class WFCMuseumChangeSpaceBackground : WFInteractive
{
    public int curr;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        var pictures = Transform.Children;
        curr = new Ring(pictures.Count).Next(curr);
        for (var i = 0; i < pictures.Count; i++) pictures[i].Object.Active = i == curr;
    }
}
