namespace Wrenfold.Tests;

/// <summary>The hall of the pharaoh: whatever opens shuts again, also when the game closes in between.</summary>
public sealed class EgyptTests() : InPlace("museum")
{
    void Open(float share) => Open("EgyptHall", share);

    [Fact]
    public void TheLidSlidesOpenAndTheMummyShutsIt()
    {
        Open(0);
        var shut = At("sarcophagus/lid").X;
        finger.Tap(At("sarcophagus/lid") + new Vector2(0, 1.5f)).Rest(1);
        // Closed in the middle of it, it is open the next day.
        Open(0);
        Assert.Equal(shut - 2.15f, At("sarcophagus/lid").X, 0.01f);
        finger.Tap(At("mummy") + new Vector2(0.5f, 1)).Rest(6);
        Assert.Equal((shut, false), (At("sarcophagus/lid").X, The<WFCMuseumSarcophag>("lid").isOpened));
        for (var day = 2; day <= 3; day++)
        {
            Open(0);
            finger.Tap(At("sarcophagus/lid") + new Vector2(0, 1.5f)).Rest(2.5f);
            Assert.Equal(shut - 2.15f, At("sarcophagus/lid").X, 0.01f);
            finger.Tap(At("mummy") + new Vector2(0.5f, 1)).Rest(6);
            Assert.Equal(shut, At("sarcophagus/lid").X, 0.01f);
        }
        // Away for a moment while it shuts, it opens again.
        finger.Tap(At("sarcophagus/lid") + new Vector2(0, 1.5f)).Rest(2.5f).Tap(At("mummy") + new Vector2(0.5f, 1));
        stage.WaitUntil(static () => !The<WFCMuseumSarcophag>("lid").isOpened);
        World.Pause(true);
        World.Pause(false);
        finger.Rest(0.5f).Tap(At("sarcophagus/lid") + new Vector2(0, 1.5f)).Rest(2.5f);
        Assert.Equal(shut - 2.15f, At("sarcophagus/lid").X, 0.01f);
    }

    [Fact]
    public void TheLidStaysOpenAfterTwoQuickTaps()
    {
        Open(0);
        var lid = At("sarcophagus/lid") + new Vector2(0, 1.5f);
        finger.Tap(lid).Rest(0.1f).Tap(lid).Rest(5);
        Assert.True(The<WFCMuseumSarcophag>("lid").isOpened);
    }

    [Fact]
    public void TheMummysBearCanBeTakenAndGivenBackButNotThroughTheLid()
    {
        Open(0);
        var bear = The<WFSocket>("sarcophagus/arms").DraggablesList[0];
        var arms = bear.WorldPosition;
        finger.Tap(At("sarcophagus/lid") + new Vector2(0, 1.5f)).Rest(2.5f);
        finger.Drag(bear, arms - new Vector2(1.4f, 3)).Rest(1);
        Assert.Null(bear.CurrentSocketParent);
        finger.Drag(bear, arms).Rest(1);
        Assert.Equal("arms", bear.CurrentSocketParent?.Name);
        finger.Drag(bear, arms - new Vector2(1.4f, 3)).Rest(1);
        finger.Tap(At("mummy") + new Vector2(0.5f, 1)).Rest(6);
        Assert.False(The<WFCMuseumSarcophag>("lid").isOpened);
        finger.Drag(bear, arms).Rest(1);
        Assert.Null(bear.CurrentSocketParent);
    }

    [Fact]
    public void TheSphinxGivesItsJewelAndThreeOfThemWakeThePharaohAndHisGuests()
    {
        Open(0.5f);
        var eyes = The<WFEPharaohOpeningEyes>("pharaoh").moveThis!;
        Assert.NotEqual(Vector3.Zero, eyes.LocalPosition);
        Assert.False(The<WFSocket>("mouth").Object.IsShown);
        finger.Tap(MiddleOf(The<WFCMuseumSphinxMouth>("jaw"))).Rest(1.2f);
        Assert.True(The<WFSocket>("mouth").Object.IsShown);

        var guide = WFECharacterController.characters.Find(static one => one.Name == "guide")!;
        The<WFSocket>("bed").Receive(guide.DraggableObject);
        stage.Wait(0.5f);
        foreach (var jewel in Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.StartsWith("jewel")))
        {
            Assert.NotEqual(Vector3.Zero, The<WFEPharaohOpeningEyes>("pharaoh").moveThis!.LocalPosition);
            Cameras.GoToRoom("EgyptHall", 0.68f, 0);
            stage.Frames(2);
            jewel.CurrentSocketParent?.Remove(jewel);
            jewel.WorldPosition = At("pharaoh") + new Vector2(-2.5f, -1);
            jewel.BeginDrop();
            stage.Wait(0.5f);
            finger.Drag(MiddleOf(jewel), The<WFSocket>("jewels").WorldPosition).Rest(1);
        }
        Assert.Equal(Vector3.Zero, eyes.LocalPosition);
        Open(0.7f);
        Assert.Equal(3, The<WFSocket>("jewels").Count);
        Assert.Equal(Vector3.Zero, The<WFEPharaohOpeningEyes>("pharaoh").moveThis!.LocalPosition);
    }

    [Fact]
    public void TheHeadWobblesAndStandsStraightTheNextDay()
    {
        Open(0.8f);
        finger.Tap(The<WFCMuseumPharaohHead>("head").WorldPosition + new Vector2(0, 0.6f)).Rest(2.5f);
        Assert.NotEqual(0, The<WFCMuseumPharaohHead>("head").LocalRotation);
        Open(0.8f);
        Assert.Equal(0, The<WFCMuseumPharaohHead>("head").LocalRotation);
        finger.Tap(The<WFCMuseumPharaohHead>("head").WorldPosition + new Vector2(0, 0.6f)).Rest(6.5f);
        Assert.Equal(0, The<WFCMuseumPharaohHead>("head").LocalRotation);
    }

    [Fact]
    public void WhatComesToRestWhileTheGameIsAwayAnswersAgainAtOnce()
    {
        Open(0.8f);
        var head = The<WFCMuseumPharaohHead>("head");
        TapTwice(head.WorldPosition + new Vector2(0, 0.6f));
        Assert.NotEqual(0, head.LocalRotation);
        Open(0.5f);
        var jaw = The<WFCMuseumSphinxMouth>("jaw");
        TapTwice(MiddleOf(jaw));
        Assert.False(jaw.isOpened);
        Open("DinoHall", 1);
        var volcano = The<WFCMuseumVolcano>("volcano");
        var eruption = volcano.Object.FirstBelow<ParticleEffect>()!;
        TapTwice(MiddleOf(volcano), () => Assert.False(eruption.Count > 0));
        Assert.True(eruption.Count > 0);

        void TapTwice(Vector2 place, Action? between = null)
        {
            finger.Tap(place).Rest(0.3f);
            World.Pause(true);
            World.Pause(false);
            stage.Wait(0.1f);
            between?.Invoke();
            finger.Tap(place).Rest(0.3f);
        }
    }

    [Fact]
    public void TheSkeletonIsSilentWhenItsArmsRest()
    {
        Open(0.1f);
        var bones = MiddleOf(The<WFCMuseumSkeleton>("rattler"));
        finger.Tap(bones).Rest(2).Tap(bones).Rest(0.3f);
        Assert.True(Rattles());
        stage.Wait(1.2f);
        Assert.False(Rattles());

        static bool Rattles() => Scenes.All<WFAudioController>().Exists(static one => one is { IsPlaying: true, Source.Clip.Name: "skeleton" });
    }
}
