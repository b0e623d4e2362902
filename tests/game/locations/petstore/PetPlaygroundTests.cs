/*
 * Seats people and pets on the seesaws and in the hamster wheel and watches how the boards and
 * baskets swing. Since these move all the time, most checks take the lowest and highest value over
 * some seconds instead of one moment. Equal ends of that range mean that a thing is at rest. Who
 * may sit where is tried by carrying a pet to a socket and asking the socket afterwards. Several
 * tests open the game again and expect the same movement.
 */
using Wrenfold.Custom.Petstore;

namespace Wrenfold.Tests;

public sealed class PetPlaygroundTests() : InPlace("petstore")
{
    static Transform Board(string seesaw) => The<Transform>(seesaw + "/sways/board");

    /// <summary>The lowest and the highest that something is over a few seconds.</summary>
    (float, float) Range(Func<float> value)
    {
        // Starts from the far ends, so the first frame replaces both.
        var (least, most) = (float.MaxValue, float.MinValue);
        for (var frame = 0; frame < 90; frame++)
        {
            stage.Frames(1);
            (least, most) = (MathF.Min(least, value()), MathF.Max(most, value()));
        }
        // One decimal is enough to compare with whole angles: -9.98 becomes -10.
        return (MathF.Round(least, 1), MathF.Round(most, 1));
    }

    /// <summary>
    /// Angles are given from 0 to 360, so a board tilted by -10 reads 350 and would spoil the least
    /// and the most. 350 - 360 is -10 again.
    /// </summary>
    static float Angle(Transform thing) => thing.LocalAngles.Z > 180 ? thing.LocalAngles.Z - 360 : thing.LocalAngles.Z;

    [Fact]
    public void AChildAndADogRockUntilOneOfThemLeaves()
    {
        Open("PetPlayground", 0);
        stage.Wait(1);
        // The dog's weight alone holds the board at one end. That is why it returns to -10 when
        // the girl leaves, and comes level at 0 only without the dog.
        Assert.Equal((-10, -10), Range(() => Angle(Board("bone-seesaw"))));

        var girl = Person("girl-with-a-carrier");
        girl.ForceAddToMenu(false, true, false);
        BringIn(girl, The<WFSocket>("bone-seesaw/sways/board/left").WorldPosition + new Vector2(0, 0.2f));
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((-10, 10), Range(() => Angle(Board("bone-seesaw"))));
            // She sits upright while the board below her tilts.
            Assert.Equal(0, MathF.Round(Person("girl-with-a-carrier").WorldRotation), 1);
            Open("PetPlayground", 0);
        }
        Carry(Person("girl-with-a-carrier"), new(184, 0.6f));
        Assert.Equal((-10, -10), Range(() => Angle(Board("bone-seesaw"))));
        Carry(Pet("dog"), new(186, 0.6f));
        Assert.Equal((0, 0), Range(() => Angle(Board("bone-seesaw"))));
    }

    [Fact]
    public void ARaisedEndComesDownAtOnceWithWhoeverSitsDownThere()
    {
        Open("PetPlayground", 1);
        The<WFSocket>("bone-seesaw/sways/board/left").Receive(Person("girl-with-a-carrier").DraggableObject);
        stage.Wait(0.5f);
        // After half a second the board must have left its end at -10 and be near the middle, so
        // it does not wait for a slow swing to begin.
        Assert.InRange(Angle(Board("bone-seesaw")), -5, 5);
    }

    [Fact]
    public void ALizardRocksWithABunnyAndADogSlipsOff()
    {
        Open("PetPlayground", 0.2f);
        var right = The<WFSocket>("fish-seesaw/sways/board/right-pet");
        Carry(Pet("dog"), right.WorldPosition);
        // The dog is let go right at the socket, yet it must neither be counted there nor have a
        // socket as its parent.
        Assert.Equal((0, null), (right.Count, Pet("dog").DraggableObject.CurrentSocketParent));
        Carry(Pet("dog"), new(185, 0.6f));
        Carry(Pet("bunny"), right.WorldPosition);
        Assert.Equal((-10, 10), Range(() => Angle(Board("fish-seesaw"))));
        Assert.Equal(CharState.Sitting, Pet("bunny").charState);
        // No room for two on one end.
        Assert.False(((IHoldable)The<WFSocket>("fish-seesaw/sways/board/right")).Works);
    }

    [Fact]
    public void AHamsterInTheWheelLiftsTwoFriendsInTurn()
    {
        Open("PetPlayground", 0.5f);
        var inside = The<WFSocket>("hamster-wheel/inside");
        inside.Receive(Pet("dog").DraggableObject);
        stage.Wait(0.25f);
        // A quarter of a second must turn the wheel by at least a quarter round with the dog in
        // it.
        Assert.InRange(The<Transform>("hamster-wheel/wheel").LocalAngles.Z, 90, 270);
        Carry(Pet("bunny"), inside.WorldPosition);
        // Nobody is left in the wheel: the dog has been thrown out by now and the bunny is not
        // kept either.
        Assert.Equal(0, inside.Count);
        Carry(Pet("bunny"), new(190, 0.6f));
        Carry(Pet("hamster"), inside.WorldPosition);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((2.3f, 3), Range(() => The<Transform>("lift/basket-left").Position.Y));
            // The baskets hang on one rope, so their heights add up to the same: with the left at
            // 2.3 the right is at 3.
            Assert.Equal(5.3f, The<Transform>("lift/basket-left").Position.Y + The<Transform>("lift/basket-right").Position.Y, 0.01f);
            Open("PetPlayground", 0.5f);
            stage.Wait(1);
        }
        Carry(Pet("hamster"), new(195, 0.6f));
        // Without the hamster the lift comes to rest with the left basket at the top of its way.
        Assert.Equal((3, 3), Range(() => The<Transform>("lift/basket-left").Position.Y));
        Assert.Equal(0.8f, The<Transform>("lift/rope-right").LocalScale.Y, 0.01f);
    }

    [Fact]
    public void ATappedHamsterRunsOnOnItsFeet()
    {
        Open("PetPlayground", 0.5f);
        Carry(Pet("hamster"), The<WFSocket>("hamster-wheel/inside").WorldPosition);
        finger.Tap(MiddleOf(Pet("hamster"))).Rest(0.5f);
        Assert.NotNull(Heard("wheels"));
        // The tap must not make it sit or fall: it is heard running and still stands half a second
        // later.
        Assert.Equal(CharState.Standing, Pet("hamster").charState);
    }
}
