using Wrenfold.Custom.Cinema;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class MagicTests() : InPlace("cinema")
{
    static WFCCinemaSpellController Book => The<WFCCinemaSpellController>("spell-book");

    static SceneObject Ghost => The<WFCCinemaGhostHovering>("little-ghost").Object;

    [Fact]
    public void ThePagesTurnBothWaysRoundAndTheOpenOneIsOpenTheNextDay()
    {
        Open("MagicRoom");
        foreach (var (button, page) in new[] { ("right", 1), ("right", 2), ("right", 0), ("left", 2), ("left", 1) })
        {
            finger.Tap(At("spell-book/" + button)).Rest(0.9f);
            Assert.Equal(page, Book.currentEnabled());
        }
        finger.Tap(At("spell-book/right"));
        Open("MagicRoom");
        Assert.Equal(2, Book.currentEnabled());
        finger.Tap(At("spell-book/right")).Rest(0.9f);
        Assert.Equal(0, Book.currentEnabled());
    }

    [Theory]
    [InlineData(0, "dragon/head", "dragon/fire")]
    [InlineData(1, "storm/cloud", "storm/lightning")]
    [InlineData(2, "whale/back", "whale/bubbles")]
    public void APageWorksWhileItIsHeldAndAFingerThatNeverLetGoLeavesThePagesFree(int page, string creature, string spell)
    {
        Open("MagicRoom");
        for (var turn = 0; turn < page; turn++) finger.Tap(At("spell-book/right")).Rest(0.9f);
        var picture = The<Transform>("spell-book/" + spell).Object;
        var place = The<BoxCollider>("spell-book/" + creature).Bounds.Centre.Flat();
        finger.Tap(place).Rest(0.3f);
        Assert.True(picture.Active);
        stage.Wait(1);
        Assert.False(picture.Active);
        finger.Down(place).Rest(2);
        Assert.True(picture.Active);
        Assert.False(The<BoxCollider>("spell-book/right").Works);
        Open("MagicRoom");
        Assert.False(The<Transform>("spell-book/" + spell).Object.Active);
        finger.Tap(At("spell-book/right")).Rest(0.9f);
        Assert.Equal((page + 1) % 3, Book.currentEnabled());
    }

    [Fact]
    public void TheGhostFloatsWhereItIsLetGoAndSleepsInItsChestAtNight()
    {
        Open("MagicRoom", 0);
        var chest = At("ghost-chest") + new Vector2(0, 0.6f);
        for (var day = 0; day < 2; day++)
        {
            Assert.False(Ghost.Active);
            finger.Tap(chest).Rest(3);
            Assert.True(Ghost.Active);
            var place = chest + new Vector2(-2, 3.6f);
            finger.Down(Ghost.Transform.Position.Flat() + new Vector2(0, 0.8f)).Rest(0.2f).Move(place, 0.5f).Up().Rest(5);
            Assert.InRange(Ghost.Transform.Position.X, place.X - 0.3f, place.X + 0.3f);
            Assert.InRange(Ghost.Transform.Position.Y, 1, 5.5f);
            Open("MagicRoom", 0);
        }
        finger.Tap(chest).Rest(3).Tap(chest).Rest(3);
        Assert.False(Ghost.Active);
    }

    [Fact]
    public void AGhostThatIsHeldAsItFadesIsLetGo()
    {
        Open("MagicRoom", 0);
        var (chest, ghost) = (At("ghost-chest") + new Vector2(0, 0.6f), Ghost.First<WFDraggableObject>()!);
        finger.Tap(chest).Rest(3).Tap(chest).Rest(0.3f);
        var isReleased = false;
        ghost.OnPointerUp += (_, _) => isReleased = true;
        finger.Down(MiddleOf(ghost)).Rest(0.2f);
        Assert.True(ghost.IsMoving);
        stage.Wait(1);
        Assert.Equal((false, true), (Ghost.Active, isReleased));
    }

    [Fact]
    public void AGhostOverThePotionsLeavesThemInReach()
    {
        Open("MagicRoom", 0.7f);
        finger.Tap(At("ghost-chest") + new Vector2(0, 0.6f)).Rest(3);
        var potion = The<Transform>("potion-table/top/rabbit").Object.FirstBelow<WFEPotion>()!.Object.First<WFDraggableObject>()!;
        Carry(Ghost.First<WFDraggableObject>()!, potion.WorldPosition);
        for (var time = 0; time < 8; time++)
        {
            Assert.Equal(potion, Cameras.GetObjectAtPosition(MiddleOf(potion)));
            stage.Wait(0.5f);
        }
    }

    [Fact]
    public void PotionsStandOnTheTableAlsoInTheMorningAndEachOnlyOnce()
    {
        for (var day = 0; day < 3; day++)
        {
            Open("MagicRoom", 1);
            foreach (var potion in (string[])["frog", "rabbit", "chick"]) Assert.Single(The<Transform>("potion-table/top/" + potion).Object.AllBelow<WFEPotion>());
            finger.Tap(At("potion-table/lever") + new Vector2(0, 0.2f)).Rest(1);
        }
    }

    [Fact]
    public void TheMegaphoneSpeaksInAHandOnly()
    {
        Open("MagicRoom", 0);
        var megaphone = Thing("megaphone");
        var notes = megaphone.Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!;
        var hand = Person("magician").socketData.Hands.First();
        finger.Down(MiddleOf(megaphone)).Rest(0.2f).Move(hand.WorldPosition, 0.5f).Rest(0.2f).Up().Rest(0.3f);
        Assert.True(notes.IsPlaying);
        finger.Down(MiddleOf(megaphone)).Rest(0.7f).Move(At("ghost-chest") + new Vector2(2, -0.8f), 0.5f).Up().Rest(2);
        Assert.False(notes.IsPlaying);
    }

    [Fact]
    public void TheLeverBringsBackWhoeverDrankAPotionAndOpensItsCurtainForAMoment()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("MagicRoom", 1);
            var magician = Person("magician");
            var potion = The<Transform>("potion-table/top/frog").Object.AllBelow<WFEPotion>()[0];
            potion.characterToHide = magician;
            potion.TransformCharacter(potion);
            Assert.False(magician.Object.IsShown);
            finger.Tap(At("potion-table/lever") + new Vector2(0, 0.2f)).Rest(1);
            Assert.True(magician.Object.IsShown);
            Assert.InRange(Curtain, 0.1f, 0.3f);
            // A second pull comes too early.
            finger.Tap(At("potion-table/lever") + new Vector2(0, 0.2f)).Rest(1.6f);
            Assert.InRange(Curtain, 0.95f, 1.05f);
            finger.Rest(1).Tap(At("potion-table/lever") + new Vector2(0, 0.2f)).Rest(1);
            Assert.InRange(Curtain, 0.1f, 0.3f);
            // The game closes meanwhile.
        }
        Open("MagicRoom", 1);
        Assert.InRange(Curtain, 0.95f, 1.05f);
    }

    [Theory]
    [InlineData(-0.5f)]
    [InlineData(-0.2f)]
    public void AFrogThatWasAMagicianDoesNotHangBesideThePedestal(float aside)
    {
        Open("MagicRoom", 1);
        var potion = The<Transform>("potion-table/top/frog").Object.AllBelow<WFEPotion>()[0];
        var magician = Person("magician");
        BringIn(magician, At("pedestal") + new Vector2(aside, -0.5f));
        finger.Down(MiddleOf(potion.Object.First<WFDraggableObject>()!)).Rest(0.3f).Move(magician.socketData.mouth!.WorldPosition, 0.5f).Rest(4).Up().Rest(3);
        var frog = potion.objectToSpawn!;
        var (foot, board) = (frog.Physics.SupportCollider!.Bounds, frog.Object.Parent!.First<Collider>()!.Bounds);
        Assert.True(frog.Object.IsShown && foot.Left > board.Left - 0.05f && foot.Right < board.Right + 0.05f);
    }

    static float Curtain => The<Transform>("peepers/left").LocalScale.X;
}
