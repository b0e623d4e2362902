/*
 * Presses small machines and the snowman, and blocks the front door, then reads their state from
 * the scene. Where a room is opened twice, the second half checks what is kept overnight: the
 * robot keeps its place but not its motion, and the box keeps the door shut. References taken
 * before Open are looked up again before they are used.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Small machines of the home, its snowman and its front door.</summary>
public sealed class HomeGadgetTests : AtHome
{
    [Fact]
    public void TheRobotGoesRoundAndHomeUnlessItIsStopped()
    {
        Open("LivingRoom", 0);
        var robot = The<WFCHomeVacuumRobot>();
        var dock = robot.WorldPosition;
        TapOn(robot, 0.1f);
        stage.Wait(2);
        Assert.True(robot.isOn && robot.onState!.Active);
        Assert.NotEqual(dock, robot.WorldPosition);

        // It is closed on the way, and waits for a press.
        var place = robot.WorldPosition;
        Open("LivingRoom", 0);
        // The robot is fetched anew, because the old reference belongs to the room as it was
        // before it was opened again.
        robot = The<WFCHomeVacuumRobot>();
        stage.Wait(1);
        Assert.False(robot.isOn || robot.onState!.Active);
        Assert.Equal(place, robot.WorldPosition);
        TapOn(robot, 0.1f);
        stage.Wait(1);
        TapOn(robot, 0.1f);
        place = robot.WorldPosition;
        stage.Wait(1);
        Assert.Equal(place, robot.WorldPosition);
        TapOn(robot, 0.1f);
        stage.Wait(25);
        Assert.Equal((dock, false), (robot.WorldPosition, robot.isOn));
    }

    [Fact]
    public void TheLampOfTheBlenderSmilesAtACupThatCanBeFilled()
    {
        Open("Kitchen", 0.95f);
        var light = The<WFCHomeMachineLight>();
        var cup = light.checkSocket!.Object.FirstBelow<WFEBottle>()!;
        // An empty cup, level 0, can be filled and gets the right sign; a full one, level 1, gets
        // the wrong one. After two seconds the lamp is blank again.
        foreach (var (level, expected) in new[] { (0, light.buttons.right), (1, light.buttons.wrong) })
        {
            cup.scale = level;
            TapOn(light, 0.1f);
            Assert.Equal(expected, light.spriteRenderer!.Sprite);
            stage.Wait(2);
            Assert.Null(light.spriteRenderer.Sprite);
        }
        // With no cup in the socket at all the answer is the same as for a full one.
        light.checkSocket.DiscardAll();
        TapOn(light, 0.1f);
        Assert.Equal(light.buttons.wrong, light.spriteRenderer!.Sprite);
    }

    [Fact]
    public void TheSnowmanMakesOneFaceAfterTheOther()
    {
        Open("FrontYard", 0.2f);
        var man = The<WFCHomeSnowMan>();
        for (var press = 1; press <= man.faces.Length + 1; press++)
        {
            TapOn(man, 0.1f);
            // The remainder gives the face to expect: with three faces, presses 1, 2, 3 and 4 show
            // 1, 2, 0 and 1. One press more than there are faces takes the check past the return
            // to the first.
            Assert.Equal(press % man.faces.Length, Array.FindIndex(man.faces, static face => face.Active));
            Assert.Single(man.faces, static face => face.Active);
        }
    }

    [Fact]
    public void ABoxBeforeTheFrontDoorKeepsItShut()
    {
        static bool Opens() => The<WFCHomeDoorCheck>().Object.First<BoxCollider>()!.Works;

        Open("Hall", 0);
        var place = The<WFCHomeDoorCheck>().socket!;
        Assert.True(Opens());
        Assert.True(place.Receive(Thing("vase")));
        // The vase fills the same socket without shutting the door, so it matters what stands
        // there, not merely that something does.
        Assert.True(Opens());
        Assert.True(place.Receive(Thing("wardrobe-carton")));
        stage.Wait(1);
        Assert.False(Opens());
        Open("Hall", 0);
        Assert.False(Opens());
        var box = Thing("wardrobe-carton");
        finger.Down(MiddleOf(box)).Rest(0.5f).Move(box.WorldPosition + new Vector2(3.5f, -1)).Rest(0.3f).Up().Rest(1);
        Assert.True(Opens());
    }
}
