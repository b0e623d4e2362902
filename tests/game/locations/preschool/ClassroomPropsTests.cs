/*
 * Taps and moves things in the classroom and compares how they look or lie before and after. Two
 * theories run one script over several props: those that play once and return, and those that
 * switch over. Both go through two days, each begun with Open, and leave the prop disturbed at the
 * end of a day, so the second day shows whether that is carried over.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class ClassroomPropsTests() : InPlace("preschool")
{
    /// <summary>
    /// Keeps what follows the last slash of the sprite's name, so "a/b/c" gives "c".
    /// </summary>
    static string Picture(string path) => The<SpriteDisplay>(path).Sprite!.Name.Split('/')[^1];

    [Theory]
    [InlineData("cuckoo-clock", "cuckoo-clock/door", 0.9f, 2.2f)]
    [InlineData("bee-clock", "bee-clock/bee", 0.7f, 2)]
    [InlineData("parrot-perch/parrot", "parrot-perch/parrot", 0.2f, 1)]
    public void WhatIsTappedPlaysOnceAndIsThereAgain(string touched, string shows, float middle, float end)
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Classroom", 0.85f);
            var (rest, place) = (Picture(shows), The<Collider>(touched).Bounds.Centre.Flat());
            for (var i = 0; i < 2; i++)
            {
                // The second tap changes nothing.
                finger.Tap(place).Rest(0.3f).Tap(place).Rest(middle);
                // The wait called middle counts from the second tap. A second tap that started the
                // play afresh would still be playing when the prop is expected at rest.
                Assert.NotEqual(rest, Picture(shows));
                stage.Wait(end);
                Assert.Equal(rest, Picture(shows));
            }
            finger.Tap(place).Rest(0.3f);
        }
    }

    [Theory]
    [InlineData("air-conditioner", "air-conditioner/light", false)]
    [InlineData("rose-lamp", "rose-lamp/lit", false)]
    [InlineData("light-switch", "fairy-lights/lit", true)]
    public void EachTapTurnsItOverAndADayBeginsAsEver(string touched, string lit, bool atFirst)
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Classroom", touched == "light-switch" ? 0.2f : 0.85f);
            for (var taps = 0; taps < 4; taps++)
            {
                // The comparison binds tighter than ^, so this reads atFirst ^ (taps % 2 == 1). A
                // lamp gives off, on, off, on, and the fairy lights give on, off, on, off.
                Assert.Equal(atFirst ^ taps % 2 == 1, The<Transform>(lit).Object.IsShown);
                finger.Tap(The<Collider>(touched).Bounds.Centre.Flat()).Rest(0.5f);
            }
            // The fifth tap leaves the prop switched over at nightfall, or the next day would
            // prove nothing.
            finger.Tap(The<Collider>(touched).Bounds.Centre.Flat()).Rest(0.5f);
        }
    }

    [Fact]
    public void AChalkThatStillHopsComesToTheBoardAtOnce()
    {
        Open("Classroom");
        var (slate, chalk) = (The<Transform>("slate"), The<WFCPreschoolChalk>("rose"));
        Cameras.SetCameraXPosition(slate.Position.X);
        stage.Wait(0.2f);
        finger.Tap(MiddleOf(chalk));
        // No rest lies between this and the tap, so the chalk is still hopping. The height is then
        // read ten times within 0.4 seconds.
        finger.Down(slate.Position.Flat());
        for (var i = 0; i < 10; i++)
        {
            finger.Rest(0.04f);
            Assert.Equal(slate.Position.Y, chalk.WorldPositionY, 2);
        }
    }

    [Fact]
    public void TheHandsetLiesInItsCradleAgain()
    {
        Open("Classroom", 0.9f);
        var (handset, cradle) = (Thing("handset"), Place("toy-telephone", "cradle"));
        var rest = handset.WorldPosition;
        Carry(handset, At("parrot-perch") + new Vector2(0, -1));
        Assert.Empty(cradle.DraggablesList);
        Carry(handset, cradle.WorldPosition + new Vector2(0.2f, 0.3f));
        // The handset was let go beside the cradle, yet must lie exactly where it began.
        Assert.Equal(rest, handset.WorldPosition);
    }
}
