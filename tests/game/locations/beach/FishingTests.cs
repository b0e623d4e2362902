/*
 * Follows the father who fishes on the pier: what bites, what becomes of the catch, and how he
 * goes on after an interruption. WaitForBite is the common step: it lets time pass until something
 * hangs on the raised hook. Rod and Hook are found through his right hand at each use, so Hook can
 * be asked for only while he holds the rod. Catches stays the same throughout, which shows that
 * the things on the hook are used again.
 */
namespace Wrenfold.Tests;

public sealed class FishingTests() : InPlace("beach")
{
    const string Father = "father-with-a-fishing-rod";

    /// <summary>
    /// Null while his right hand is empty.
    /// </summary>
    static WFDraggableObject? Rod => Person(Father).socketData.rightHand!.FirstChild;

    static WFSocket Hook => The<WFSocket>($"{Father}/look/figure/right-hand/fishing_rod/look/rig/hook");

    /// <summary>
    /// Counts hidden things too, because a fish that has leapt back is only hidden.
    /// </summary>
    static int Catches => Scenes.All<WFDraggableObject>(inactiveToo: true).FindAll(static thing => thing.Name.StartsWith("caught-")).Count;

    /// <summary>Sooner or later something hangs on the hook.</summary>
    void WaitForBite()
    {
        // Tries up to 100 times, 0.1 seconds apart, so about ten seconds. A catch counts only when
        // the hook has come all the way up to -1.
        for (var i = 0; i < 100 && Hook is not { Count: 1, LocalPositionY: -1 }; i++) stage.Wait(0.1f);
        // The loop also ends when its tries run out, so this turns a missing bite into a failure.
        Assert.Equal((1, -1), (Hook.Count, Hook.LocalPositionY));
    }

    [Fact]
    public void AFishLeapsBackAndTheNextOneBitesAsLongAsSomebodySitsThereWithARod()
    {
        Open("Pier", 0);
        var all = Catches;
        for (var i = 0; i < 12; i++)
        {
            WaitForBite();
            var bite = Hook.FirstChild!;
            // Read before the pull, because the tag decides the outcome: a fish vanishes again,
            // while anything else stays where it was dropped.
            var isFish = bite.Object.Tag == "fish";
            finger.Down(MiddleOf(bite)).Rest(0.2f).Move(new(WFCameraBounds.Instance!.WorldPositionX + 4, 1.5f)).Up().Rest(2);
            Assert.Equal(!isFish, bite.Object.IsShown);
            // The collider must work even on a hidden fish, so that it can be grabbed when it
            // bites again.
            Assert.True(bite.Physics.DraggableCollider!.Works);
        }
        WaitForBite();
        var tapped = Hook.FirstChild!;
        // A tap on the father must leave the catch on the hook; only a tap on the catch itself
        // frees it.
        finger.Tap(Person(Father)).Rest(0.5f);
        Assert.Same(tapped, Hook.FirstChild);
        finger.Tap(MiddleOf(tapped)).Rest(0.3f);
        Assert.NotSame(Hook, tapped.CurrentSocketParent);
        stage.Wait(2);
        Assert.Equal(tapped.Object.Tag != "fish", tapped.Object.IsShown);
        Assert.Equal(all, Catches);

        var rod = Rod!;
        Carry(rod, new(WFCameraBounds.Instance!.WorldPositionX + 5, 1.2f));
        // Without a hand the rod has no line out. The rig is found through the rod here, since
        // Hook leads through the father's hand.
        Assert.False(The<Transform>("fishing_rod/look/rig").Object.Active);
        Carry(rod, Person(Father).socketData.rightHand!.WorldPosition);
        WaitForBite();
        Carry(Person(Father), new(WFCameraBounds.Instance!.WorldPositionX + 5, 1.2f));
        // Once he is carried off, the rod stays in his hand but the hook is hidden. The angle is
        // rounded, so that small errors of the turn do not matter.
        Assert.Equal((false, 300), (Hook.Object.IsShown, MathF.Round(Rod!.LocalRotation)));
    }

    /// <summary>While the hook goes down, while nothing bites yet, on the way up, and when it hangs there.</summary>
    [Theory]
    [InlineData(0.7f)]
    [InlineData(3)]
    [InlineData(5.2f)]
    [InlineData(7)]
    public void WhateverCutsItOffHeFishesOn(float after)
    {
        Open("Pier", 0);
        var all = Catches;
        foreach (var cut in (ReadOnlySpan<string>)["call", "tray", "map", "night"])
        {
            // A rod that was taken up anew casts anew.
            finger.Tap(Rod!.WorldPosition + new Vector2(-0.2f, 0.25f));
            // Counted from the tap that casts, so after chooses the stage of fishing at which the
            // cut comes.
            stage.Wait(after);
            switch (cut)
            {
                case "call":
                    World.Pause(true);
                    // Checked without any wait: the pause itself must empty and hide the hook and
                    // set the rod back.
                    Assert.Equal((0, false, 300), (Hook.Count, Hook.Object.IsShown, MathF.Round(Rod!.LocalRotation)));
                    // Whoever comes back begins on the title page.
                    World.Pause(false);
                    stage.Wait(2.5f);
                    Go("Pier", 0);
                    break;
                case "night":
                    Open("Pier", 0);
                    break;
                default:
                    Go(cut == "map" ? "GPS" : "Underwater");
                    // The father has to be in the menu in both cases, and his hook must not show
                    // there.
                    Assert.Equal((true, false), (Person(Father).IsInMenu(), Hook.Object.IsShown));
                    Go("Pier", 0);
                    break;
            }
            // After each kind of cut he must catch something again, without any new thing being
            // made for it.
            WaitForBite();
            Assert.Equal(all, Catches);
        }
    }
}
