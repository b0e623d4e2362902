namespace Wrenfold.Extensions;

/// <summary>Keys below it that a finger also plays by sliding from one to the next.</summary>
public sealed class WFEKeys : WFBehaviour
{
    protected override void Started()
    {
        var keys = Object.AllBelow<WFClickableObject>();
        foreach (var key in keys)
        {
            // The finger stays with the key on which it landed, wherever it goes.
            var last = key;
            DelegatePosition land = (_, _) => last = key, slide = (_, position) =>
            {
                foreach (var next in keys)
                {
                    if (next == last || next.EventCollider is not { IsFound: true } area || !area.Contains(position)) continue;
                    last = next;
                    next.SimulatePointerDown(position);
                    next.SimulatePointerUp(position);
                    return;
                }
            };
            Touches.Hear(this, key, down: land, hold: slide);
        }
    }
}
