using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class ScanRoomTests() : InPlace("hospital")
{
    static float Bed => The<Transform>("scan-cat/bed").LocalPosition.X;

    [Fact]
    public void TheBedTakesAPatientIntoTheRingAndOutAgain()
    {
        Open("ScanRoom");
        // A sleeping cat moves nobody.
        TapOn("scan-desk/asleep/arrow-left", 2.5f);
        Assert.Equal(2.8f, Bed, 0.01f);
        BringIn(Person("expectant-neighbour"), At("bed/sleeper"));
        Assert.Equal(1, The<WFSocket>("bed/sleeper").Count);
        TapOn("scan-desk/button", 0.3f);
        TapOn("scan-desk/arrow-left", 0.8f);
        Assert.InRange(Bed, 0.3f, 2.7f);

        // The day ends on the way.
        Open("ScanRoom");
        stage.Wait(2.5f);
        Assert.Equal(0, Bed, 0.01f);
        Assert.True(IsActive("pictures/on"));
        var patient = Person("expectant-neighbour");
        Assert.False(Touchable(patient));
        Go("Ward");
        Assert.True(Touchable(patient));
        Go("ScanRoom");
        Assert.False(Touchable(patient));

        // Called out, it stays out overnight.
        TapOn("scan-desk/arrow-right", 2.5f);
        Assert.Equal(2.8f, Bed, 0.01f);
        Open("ScanRoom");
        stage.Wait(2.5f);
        Assert.Equal(2.8f, Bed, 0.01f);
        patient = Person("expectant-neighbour");
        TapOn("scan-desk/arrow-left", 2.5f);
        Assert.Equal(0, Bed, 0.01f);

        TapOn("scan-desk/button", 2.5f);
        Assert.Equal(2.8f, Bed, 0.01f);
        Assert.False(IsActive("pictures/on"));
        Carry(patient, new(At("scan-cat").X + 3, 0.5f));
        Assert.Equal(0, The<WFSocket>("bed/sleeper").Count);

        static bool Touchable(WFECharacterController person) => ((IHoldable)person.DraggableObject).Works;
    }

    [Fact]
    public void PicturesShineOnlyOnThePanelAndOnlyInItsLight()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("ScanRoom", 0.2f);
            Assert.False(Shines("heart-film"));
            TapOn("light-box/push/switch", 0.1f);
            // The second tap comes while it moves.
            TapOn("light-box/push/switch", 1);
            Assert.True(Shines("heart-film") && Shines("brain-film"));
            Assert.False(IsActive("light-box/dark"));
            Carry("heart-film", new(At("light-box").X, 0.6f));
            Assert.False(Shines("heart-film"));
            Carry("heart-film", At("light-box/clips"));
            Assert.True(Shines("heart-film"));
            Assert.Equal(3, The<WFSocket>("light-box/clips").Count);

            Carry("brain-film", new(At("light-box").X, 0.6f));
            Carry("brain-film", At("light-box/clips") + new Vector2(0.2f, 0));
            stage.Wait(1);
            Assert.True(MathF.Abs(At("brain-film").X - At("heart-film").X) > 0.8f, "One film hides another.");
        }

        static bool Shines(string film) => The<WFDraggableObject>(film).Sprites!.MainSprite!.Color == Color.White;
    }
}
