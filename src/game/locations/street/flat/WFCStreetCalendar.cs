namespace Wrenfold.Custom.Street;

/// <summary>Three wishes. Half a minute after something was put into a place, the picture above it shows.</summary>
public sealed class WFCStreetCalendar : WFBehaviour
{
    const float Wait = 35;

    /// <summary>From the middle of a picture down into its pocket. Also small things look out of that.</summary>
    const float Pocket = -0.18f;

    /// <summary>Each with its place.</summary>
    public SpriteDisplay? firstPoster, secondPoster, thirdPoster;

    protected override void Started()
    {
        Watch(firstPoster);
        Watch(secondPoster);
        Watch(thirdPoster);
    }

    void Watch(SpriteDisplay? picture)
    {
        if (picture.Live() is not { } poster || poster.Object.First<WFSocket>() is not { } place) return;
        var coming = new OneRun(this);
        poster.Enabled = place.Count > 0;
        SocketPose.In(this, place, static _ => new(Offset: new(0, Pocket)));
        Sockets.Hear(this, place, Receive, Remove);

        void Receive(object sender, WFDraggableObject wish) => coming.Start(ShowLater());

        void Remove(object sender, WFDraggableObject wish)
        {
            coming.Stop();
            poster.Enabled = false;
        }

        Steps ShowLater()
        {
            yield return Wait;
            poster.Enabled = true;
        }
    }
}
