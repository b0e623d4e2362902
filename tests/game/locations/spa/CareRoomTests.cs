namespace Wrenfold.Tests;

public sealed class CareRoomTests() : InPlace("spa")
{
    static float Height(string path) => The<Transform>(path).LocalPosition.Y;

    [Fact]
    public void TheChairRollsBareFeetAndTheSeatGoesDownForSmallPeople()
    {
        Open("CareRoom", 0);
        var grandpa = Person("grandpa-in-the-bath");
        Assert.True(Shows("hedgehog-chair/running"));
        Assert.False(grandpa.socketData.shoes!.Object.IsShown);
        Carry(grandpa, new(At("hedgehog-chair").X + 2.6f, 0.5f));
        Assert.False(Shows("hedgehog-chair/running"));
        Assert.True(grandpa.socketData.shoes!.Object.IsShown);
        var girl = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(At("hedgehog-chair").X, 0.6f, 0)).First<WFECharacterController>()!;
        stage.Frames(10);
        Assert.True(The<WFSocket>("hedgehog-chair/place").Receive(girl.DraggableObject));
        stage.Wait(0.6f);
        Assert.Equal((1f, 1f), (Height("hedgehog-chair/cushion"), Height("hedgehog-chair/place")));
        Open("CareRoom", 0);
        Assert.True(Shows("hedgehog-chair/running"));
        Assert.DoesNotContain(Scenes.All<SoundSource>(inactiveToo: true), static source => source.Clip?.Name == "switch-on");
        The<WFSocket>("hedgehog-chair/place").RemoveAll();
        stage.Wait(0.1f);
        Open("CareRoom", 0);
        Assert.Equal((1.18f, 1.18f), (Height("hedgehog-chair/cushion"), Height("hedgehog-chair/place")));
    }

    [Fact]
    public void WhoSitsDownLiftsTheStonesUntilTheyGetUp()
    {
        Open("CareRoom", 0.5f);
        var (girl, seat) = (Person("girl-in-a-bathrobe").DraggableObject, The<WFSocket>("stone-lift/place"));
        girl.CurrentSocketParent!.Remove(girl);
        Assert.True(seat.Receive(girl));
        stage.Wait(0.75f);
        Assert.InRange(Height("stone-lift/stack/weights"), 3.3f, 3.55f);
        Open("CareRoom", 0.5f);
        stage.Wait(0.2f);
        var before = Height("stone-lift/stack/weights");
        stage.Wait(0.3f);
        Assert.NotEqual(before, Height("stone-lift/stack/weights"));
        The<WFSocket>("stone-lift/place").DiscardAll();
        stage.Wait(0.5f);
        Assert.Equal(1.85f, Height("stone-lift/stack/weights"), 0.01f);
    }

    [Theory]
    [InlineData("people/adult-man", "nailPolisherKid")]
    [InlineData("people/teenager-girl", "nailPolisherTeen")]
    [InlineData("people/child-girl", "nailPolisherAdult")]
    [InlineData("people/baby-girl", "Default")]
    public void TheBrushPaintsWhoeverSitsThereAndGoesBackIntoItsBottle(string kind, string state)
    {
        Open("CareRoom", 1);
        var (table, seat) = (The<AnimatorComponent>("nail-table/brush-place"), The<WFSocket>("nail-table/seat"));
        seat.FirstChild!.Object.Remove();
        stage.Frames(2);
        var guest = Resources.Get<Template>(kind)!.Copy(new Vector3(At("nail-table").X, 0.6f, 0)).First<WFECharacterController>()!;
        stage.Frames(10);
        Assert.True(seat.Receive(guest.DraggableObject));
        var bottle = The<WFDraggableObject>("pink-polish");
        Carry(bottle, At("nail-table/bottle-place"), 0.5f);
        Assert.Equal(state, table.Current().Name);
        Assert.Equal(state == "Default", bottle.Physics.DraggableCollider!.Works);
        stage.Wait(2.6f);
        Assert.Equal("Default", table.Current().Name);
        var brush = The<Transform>("pink-polish/look/brush");
        Assert.Equal(new Vector3(0, 0.25f, 0), brush.LocalPosition);
        Assert.True(bottle.Physics.DraggableCollider!.Works);

        // Nobody is painted anew in the morning.
        Open("CareRoom", 1);
        Assert.Equal("Default", The<AnimatorComponent>("nail-table/brush-place").Current().Name);
    }

    [Fact]
    public void TheNextColourTakesTheMatAndTheFirstBottleStaysInSight()
    {
        Open("CareRoom", 1);
        var (mat, first, next) = (The<WFSocket>("nail-table/bottle-place"), The<WFDraggableObject>("teal-polish"), The<WFDraggableObject>("pink-polish"));
        Carry(first, At("nail-table/bottle-place"), 1);
        Carry(next, At("nail-table/bottle-place"), 1);
        Assert.Equal([next], mat.DraggablesList);
        Assert.NotEqual("Default", The<AnimatorComponent>("nail-table/brush-place").Current().Name);
        Assert.True(MathF.Abs(first.WorldPositionX - next.WorldPositionX) > 0.3f);
        Assert.Equal(first.Sprites!.Transform, The<Transform>("teal-polish/look/brush").Parent);
        stage.Wait(1);
        Assert.Equal(PhysicsLayer.L_FLOOR(), first.Object.Parent!.Layer);
    }

    [Fact]
    public void FanAndCoolAirBlowOnAfterANight()
    {
        Open("CareRoom", 1);
        finger.Tap(At("leaf-fan") + new Vector2(0, 1)).Rest(0.3f).Tap(At("polar-air")).Rest(1);
        Assert.True(Blows("leaf-fan/leaves/wind") && Blows("polar-air/air"));
        Open("CareRoom", 1);
        stage.Wait(0.5f);
        Assert.True(Blows("leaf-fan/leaves/wind") && Blows("polar-air/air"));
        finger.Tap(At("leaf-fan") + new Vector2(0, 1)).Rest(0.3f).Tap(At("polar-air")).Rest(1);
        Assert.False(Blows("leaf-fan/leaves/wind") || Blows("polar-air/air"));
        Assert.Equal(0, The<Transform>("leaf-fan/leaves").LocalAngles.Z);

        static bool Blows(string path) => The<WFEInstantiateParticleSystem>(path).particleSys!.IsEmitting;
    }
}
