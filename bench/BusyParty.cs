/*
 * Presses the wheel and the loudspeaker in the party room, sets off both piñatas and measures
 * twice in a row. The first row covers the 300 frames right after the burst, the second the 600
 * that follow.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Bench;

/// <summary>The birthday in the bakery: both piñatas have burst, the wheel turns and the loudspeaker throbs.</summary>
static class BusyParty
{
    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("PartyRoom", "bakery");
        for (var i = 0; i < 60; i++) World.Step();
        Finger.Press(Scenes.First<WFCBakeryCupcakeWheel>()!.Object);
        Finger.Press(Scenes.First<WFCSpeakerScaleTweener>()!.Object);
        var (fish, star) = (Scenes.First<WFCBakeryPinatav2>()!, Scenes.First<WFCBakeryPinata>()!);
        // The fish is hit through its button; the star's sweets are called for directly.
        for (var hit = 0; hit < 4; hit++) Finger.Press(fish.pinataClickable!.Object);
        star.spawnCandies();
        Table.Frame("party", Measure.Frames(300), "while the sweets fall");
        Table.Frame("party-later", Measure.Frames(600));
        World.End();
    }
}
