/*
 * Shifts a thing put under the rug up or down to fit the rug's bounds, and discards it when it
 * sticks out at both ends.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A hiding place under a rug. Nothing looks out of it, and what is too tall falls out.</summary>
public sealed class WFCStreetUnderRugSocket : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket) || !Fill<Collider>(out var rug)) return;
        Sockets.Hear(this, socket, Fit);

        void Fit(object sender, WFDraggableObject thing)
        {
            if (thing.Physics.DraggableCollider is not { Bounds: var seen }) return;
            var place = rug.Bounds;
            // Positive means sticking out. With a rug from 0 to 1, a thing from -0.2 to 1.1 gives
            // 0.2 and 0.1 and is discarded; one from 0.5 to 1.1 is only lowered by 0.1.
            var (below, above) = (place.Bottom - seen.Bottom, seen.Top - place.Top);
            if (below > 0)
            {
                thing.WorldPositionY += below;
                if (above <= 0) return;
                WFCDebugLogDisplayer.OwnPrinter($"{thing.Name} was discarded from Under the Rug", this);
                socket.Discard(thing);
            }
            else if (above > 0) thing.WorldPositionY -= above;
        }
    }
}
