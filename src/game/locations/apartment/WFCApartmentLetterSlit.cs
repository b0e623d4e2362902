namespace Wrenfold.Custom.Apartment;

/// <summary>A letter that comes to a shut box opens it and lies inside. From a full one it falls.</summary>
public sealed class WFCApartmentLetterSlit : WFBehaviour
{
    public WFSocket? box;
    WFSocket? slit;

    protected override void Started()
    {
        if (Fill(out slit)) Sockets.Hear(this, slit, Post);
    }

    void Post(object sender, WFDraggableObject letter)
    {
        slit!.Remove(letter);
        // The slit has been heard already.
        if (box.Live()?.Receive(letter, letter.ContainsSocketTag(box!.socketTag), false, null, true) == true) Object.FirstAbove<WFEClickObjectAnimation>()?.PlayAnimation(true);
        else letter.BeginDrop();
    }
}
