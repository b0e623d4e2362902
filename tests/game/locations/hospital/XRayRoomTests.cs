using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class XRayRoomTests() : InPlace("hospital")
{
    static List<string> Shown(string path)
    {
        var names = new List<string>();
        foreach (var part in The<Transform>(path).Children)
            if (part.Object.Active) names.Add(part.Name);
        return names;
    }

    [Fact]
    public void WhoeverLiesDownShowsTheSameBrokenBoneEveryDay()
    {
        Open("XRayRoom");
        Carry(Person("doctor-with-a-scarf"), At("xray-bed/sleeper"));
        Look();
        var mark = The<WFCHospitalXrayBed>("xray-bed").breakPoint;
        Open("XRayRoom");
        Look();
        Assert.Equal(mark, The<WFCHospitalXrayBed>("xray-bed").breakPoint);

        Carry(Person("doctor-with-a-scarf"), new(At("xray-bed").X, 0.5f));
        Assert.Empty(Shown("strip/pictures"));
        Assert.False(IsActive("xray-bed/blanket"));

        static void Look()
        {
            Assert.Equal(["woman"], Shown("strip/pictures"));
            var bed = The<WFCHospitalXrayBed>("xray-bed");
            string[] bones = ["left-arm", "right-arm", "left-leg", "right-leg"];
            Assert.Equal(bed.breakPoint < 0 ? [] : [bones[bed.breakPoint]], Shown("pictures/woman").Intersect(bones));
            Assert.Equal((bed.breakPoint <= 1, bed.breakPoint > 1), (IsActive("bandage-box/hint"), IsActive("cast-box/hint")));
        }
    }

    /// <summary>The floor below the hands of a tall doctor lies before the bed.</summary>
    [Fact]
    public void AFreeBedTakesWhoeverAFingerBringsToIt()
    {
        Open("XRayRoom");
        var doctor = Person("doctor-with-a-scarf");
        Lift(doctor);
        finger.Move(At("xray-bed/sleeper")).Rest(0.2f).Up().Rest(1);
        Assert.Equal(CharState.Sleeping, doctor.charState);
    }

    [Fact]
    public void WhoeverIsTakenOffTheBedStandsBesideIt()
    {
        Open("XRayRoom");
        var doctor = Person("doctor-with-a-scarf");
        Carry(doctor, At("xray-bed/sleeper"));
        var face = doctor.visualData.headRenderer!.Transform.Position.Flat();
        finger.Drag(face, new(At("xray-bed").X - 3.1f, 1.5f)).Rest(1.5f);
        Assert.Equal(CharState.Standing, doctor.charState);
    }

    [Theory]
    [InlineData("bandage-box/body", true, 0)]
    [InlineData("bandage-box/body", true, 1)]
    [InlineData("cast-box/body", false, 0)]
    [InlineData("cast-box/body", false, 1)]
    public void WhatHelpsStaysOnWhoeverLiesUnderTheBlanket(string box, bool isOnArm, float towardsFeet)
    {
        Open("XRayRoom");
        var patient = Person("doctor-with-a-scarf");
        Carry(patient, At("xray-bed/sleeper"));
        finger.Down(MiddleOf(The<WFClickSpawner>(box))).Rest(0.3f).Move(At("xray-bed/blanket") + new Vector2(towardsFeet, 0.3f)).Rest(0.3f).Up().Rest(1);
        Open("XRayRoom");
        patient = Person("doctor-with-a-scarf");
        Carry(patient, new(At("xray-bed").X, 0.5f));
        Look();
        // It stays on as well when its wearer lies down again.
        Carry(patient, At("xray-bed/sleeper"));
        Carry(patient, new(At("xray-bed").X, 0.5f));
        Look();

        void Look()
        {
            Assert.Equal(isOnArm, patient.socketData.gloveLeft!.Count + patient.socketData.gloveRight!.Count == 1);
            Assert.Equal(isOnArm ? 0 : 1, patient.Object.AllBelow<WFELegCast>().Count);
        }
    }

    [Fact]
    public void ABandageGoesAroundTheHeadOfWhoeverLiesDown()
    {
        Open("XRayRoom");
        var patient = Person("doctor-with-a-scarf");
        Carry(patient, At("xray-bed/sleeper"));
        Carry("bandage", At("xray-bed/blanket") + new Vector2(0, 0.3f));
        Assert.Equal("bandage", patient.socketData.hat!.FirstChild!.Name);
    }

    [Fact]
    public void TheEyeStaysInItsBoxAndAScanThatASaveCutsOffBeginsAnew()
    {
        Open("XRayRoom");
        Carry(Person("doctor-with-a-scarf"), At("xray-bed/sleeper"));
        for (var day = 1; day <= 3; day++)
        {
            var head = The<WFClickableObject>("eye/arm/head");
            finger.Down(head.WorldPosition).Rest(0.2f).Move(head.WorldPosition + new Vector2(-6, -3)).Rest(0.2f);
            Assert.Equal(new Vector2(146.2f, 4.3f), head.WorldPosition);
            Assert.True(IsActive("viewer/dark"));
            finger.Up().Rest(0.2f);
            Assert.False(IsActive("viewer/dark"));

            finger.Down(MiddleOf(The<WFClickableObject>("xray-bed/buttons/arrow-right"))).Rest(0.5f);
            Assert.InRange(head.WorldPositionX, 146.7f, 147.1f);
            Assert.True(IsActive("viewer/dark"));
            // Two days end with the finger on the arrow.
            if (day < 3) Open("XRayRoom");
            else finger.Rest(4).Up();
            Assert.False(IsActive("viewer/dark"));
        }
        Assert.InRange(The<Transform>("eye/arm/head").Position.X, 148.7f, 148.81f);
    }
}
