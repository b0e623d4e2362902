/*
 * Seats a pet in each listed place of the playground, clearing out whatever was there, and
 * measures 600 frames after a second or so of settling steps. The row counts the places that are
 * still taken, so a pet that fell off shows.
 */
using Wrenfold.Core;
using Wrenfold.Extensions;

namespace Wrenfold.Bench;

/// <summary>Twelve pets ride on all that the playground of the pet store has.</summary>
static class BusyPlayground
{
    /// <summary>
    /// Place is the end of an object's path, and the first socket that matches is used. Without a
    /// match the run fails.
    /// </summary>
    static readonly (string Place, string Pet)[] riders =
    [
        ("bone-seesaw/sways/board/left-pet", "dog"), ("bone-seesaw/sways/board/right-pet", "sloth"), ("fish-seesaw/sways/board/left-pet", "lizard"), ("fish-seesaw/sways/board/right-pet", "bunny"),
        ("carrot-seesaw/sways/board/left", "cat"), ("carrot-seesaw/sways/board/right", "dog"), ("basket-left/inside", "cat"), ("basket-right/inside", "bunny"),
        ("hamster-wheel/inside", "hamster"), ("lift/hold", "sloth"), ("lift/left-hold", "bird"), ("rope-swing/swings/seat", "lizard"),
    ];

    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open("PetPlayground", "petstore");
        var places = Scenes.All<WFSocket>();
        foreach (var (path, pet) in riders)
        {
            var place = places.Find(one => one.Object.Path.EndsWith(path))!;
            // The loop goes over a copy, so Discard may change the socket's own list meanwhile.
            foreach (var other in place.DraggablesList.ToArray())
            {
                place.Discard(other);
                other.Object.Remove();
            }
            place.Receive(Resources.Get<Template>("pets/" + pet)!.Copy(place.WorldPosition3).First<WFDraggableObject>()!);
        }
        for (var frame = 0; frame < 60; frame++) World.Step();
        var measure = Measure.Frames(600);
        Table.Frame("playground", measure, $"{riders.Count(rider => places.Exists(one => one.Count > 0 && one.Object.Path.EndsWith(rider.Place)))} pets ride");
        World.End();
    }
}
