/*
 * Times two moments of dressing one person, over and over with the same dress: the preview when
 * the dress comes over the outfit socket, and the change from preview to worn. Each round ends
 * with the dress taken off again, so the next starts from the same state.
 */
using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>Putting on an outfit: the preview while it is held over somebody, and the moment in which they wear it.</summary>
static class Dressing
{
    const int Times = 200;

    internal static void Run()
    {
        Home.Open("Hall");
        var place = WFCameraBounds.Instance!.WorldPosition.At(0);
        var person = Resources.Get<Template>("people/adult-woman")!.Copy(place).First<WFECharacterController>()!;
        var dress = Resources.Get<Template>("clothes/dress")!.Copy(place + new Vector3(3, 0, 0)).First<WFDraggableObject>()!;
        World.Step();

        var outfit = person.socketData.outfit!;
        var (preview, wearing) = (TimeSpan.Zero, TimeSpan.Zero);
        // Twenty rounds with negative numbers warm up and aren't added to the sums.
        for (var i = -20; i < Times; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            WFDraggableObject.SimulateOnOverSocketEnter(dress, dress, outfit);
            var shown = Stopwatch.GetTimestamp();
            WFDraggableObject.SimulateOnOverSocketExit(dress, dress, outfit);
            // Leaving the preview counts towards the wearing time, together with Receive.
            outfit.Receive(dress);
            var worn = Stopwatch.GetTimestamp();
            // The steps and the Discard come after the last time stamp, so they're in neither
            // figure.
            World.Step();
            outfit.Discard(dress);
            World.Step();
            if (i < 0) continue;
            preview += Stopwatch.GetElapsedTime(begin, shown);
            wearing += Stopwatch.GetElapsedTime(shown, worn);
        }
        Table.Row("dress-preview", preview.TotalMilliseconds / Times, "ms");
        Table.Row("dress", wearing.TotalMilliseconds / Times, "ms");
        World.End();
    }
}
