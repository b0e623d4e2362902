namespace Wrenfold.Tests;

/// <summary>What the rides, machines and doors of many places are switched with.</summary>
public sealed class MallWrapperTests : IDisposable
{
    static readonly Vector2 Place = new(13, 4);

    readonly Location location = new();

    public void Dispose() => location.Dispose();

    static AnimatorContent Content(params (string Name, float Seconds)[] states) => new()
    {
        Layers = [new() { States = [.. states.Select(static state => new AnimatorState { Name = state.Name, Clip = new() { Length = state.Seconds } })] }],
    };

    WFCMallAnim Ride(Action<WFCMallAnim> set, bool hasSocket = false)
    {
        var activator = hasSocket ? Location.Socket("ride", Place).Object : Location.Clickable<WFClickableObject>("ride", Place, static button => button.actAsBackground = false).Object;
        activator.Active = false;
        var anim = activator.Add<AnimatorComponent>();
        anim.Content = Content(("Default", 0.5f), ("Interactive", 1));
        var ride = activator.Add<WFCMallAnim>();
        (ride.anim, ride.activator) = (anim, activator);
        set(ride);
        activator.Active = true;
        location.stage.Frames(2);
        return ride;
    }

    string Tap(WFCMallAnim ride, float rest = 0.1f)
    {
        location.finger.Tap(Place).Rest(rest);
        return $"{ride.anim!.Current().Name} {ride.anim.Speed}";
    }

    [Fact]
    public void ATapSwitchesOverUnlessTheLastOneStillPlays()
    {
        var ride = Ride(static ride => ride.loop = false);
        ride.Enable();
        location.stage.Wait(0.6f);
        Assert.Equal("Interactive 1", Tap(ride));
        Assert.Equal("Interactive 1", Tap(ride, 1));
        Assert.Equal("Default 1", Tap(ride, 0.6f));
        // Whoever leaves in the middle of it finds it ready.
        Tap(ride);
        ride.Active = false;
        location.stage.Frames(1);
        ride.Active = true;
        Assert.False(ride.IsInteractiveStatePlaying);
        Assert.Equal("Default 1", Tap(ride));
    }

    [Fact]
    public void ATapPausesAndGoesOnAtTheSameSpeed()
    {
        var ride = Ride(static ride => ride.activatorEffect = WFCMallAnim.ActivatorChangeAction.Pause);
        ride.PlayInteractiveState();
        ride.SetAnimatorSpeed(2);
        Assert.Equal("Interactive 0", Tap(ride));
        Assert.Equal("Interactive 2", Tap(ride));
        ride.ResetAnimatorSpeed();
        Assert.Equal(1, ride.GetAnimatorSpeed());
        ride.PauseAnimator();
        ride.Play("Default");
        Assert.Equal((2f, false), (ride.GetAnimatorSpeed(), ride.isPaused));
    }

    [Fact]
    public void ALoopRestsWhileTheCameraIsElsewhere()
    {
        var ride = Ride(static ride => ride.room = new() { RoomName = "First" });
        Assert.Equal("Interactive", ride.anim!.Current().Name);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        Assert.Equal(("Default", true), (ride.anim.Current().Name, ride.isActive));
        location.cameras.GoToRoom("First", 0.5f, 0);
        Assert.Equal("Interactive", ride.anim.Current().Name);
        Tap(ride);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        location.cameras.GoToRoom("First", 0.5f, 0);
        Assert.Equal(("Default", false), (ride.anim.Current().Name, ride.isActive));
    }

    [Fact]
    public void WhatSitsInItRunsIt()
    {
        var ride = Ride(static ride => ride.loop = false, hasSocket: true);
        Assert.False(ride.isActive);
        var rider = Location.Thing("rider", Place + new Vector2(3, -2));
        location.stage.Frames(2);
        location.finger.Drag(rider.WorldPosition, Place).Rest(0.3f);
        Assert.Equal(("Interactive", true), (ride.anim!.Current().Name, ride.isActive));
        location.finger.Drag(rider.WorldPosition, Place + new Vector2(3, -2)).Rest(0.3f);
        Assert.Equal(("Default", false), (ride.anim.Current().Name, ride.isActive));
    }

    [Fact]
    public void ClipsSortMoveTheCameraAndJump()
    {
        SpriteDisplay Picture(int order, SceneObject? parent = null)
        {
            var picture = new SceneObject("picture", parent).Add<SpriteDisplay>();
            picture.SortingOrder = order;
            return picture;
        }
        var back = Picture(5);
        var child = Picture(7, back.Object);
        var ride = Ride(ride => (ride.loop, ride.spriteRenderers) = (false, [back, Picture(1)]));
        ride.SetSortingGroupRecursiveRelative("0 20");
        ride.SetSortingGroup("1 15");
        ride.SetSortingGroup("1 2 3");
        ride.SetSortingGroup("7 2");
        Assert.Equal((20, 22, 15), (back.SortingOrder, child.SortingOrder, ride.spriteRenderers[1].SortingOrder));

        ride.SetCameraPosition("1.5 -2 -10");
        ride.SetCameraPosition("4 5");
        Assert.Equal(new(1.5f, -2, -10), location.cameras.CameraTransform!.Position);

        ride.TriggerJump();
        ride.JumpCheck(0.5f);
        Assert.Equal("Interactive", ride.anim!.Current().Name);
        Assert.Equal(0.5f, ride.anim.Current().Time, 0.01f);
        ride.anim.Play("Default", 0);
        ride.JumpCheck(0.5f);
        Assert.Equal("Default", ride.anim.Current().Name);
    }

    static SoundClip Clip => new("clip", 44100, 1, 44100);

    WFCMallSoundManager Player(Action<WFCMallSoundManager> set)
    {
        var home = new SceneObject("player") { Active = false };
        home.Transform.Position = Place.At(0);
        var player = home.Add<WFCMallSoundManager>();
        (player.sound, player.loop, player.volume) = (Clip, true, 0.8f);
        set(player);
        home.Active = true;
        location.stage.Frames(2);
        return player;
    }

    [Fact]
    public void OfSeveralOrdersToASoundTheLastCounts()
    {
        var player = Player(static player => (player.minDistance, player.maxDistance) = (10, 5));
        Assert.Equal((5f, 5f), (player.ac!.Distance, player.ac.MaxDistance));
        player.Play(0.2f);
        player.Stop(0);
        location.stage.Wait(0.4f);
        Assert.False(player.IsPlaying());
        Assert.True(player.Play(0));
        location.stage.Frames(2);
        Assert.True(player.IsPlaying() && !player.Play(0));
        player.Mute();
        player.UnMute(false);
        Assert.Equal(0.8f, player.ac.Volume);
        player.Pause();
        Assert.False(player.IsPlaying());
        player.UnPause(true);
        Assert.True(player.IsPlaying());
    }

    [Fact]
    public void AMuffledSoundIsMuffledOnce()
    {
        var player = Player(static _ => { });
        var block = new SceneObject("block").Add<WFCMallSoundBlock>();
        block.checkobjects = [player.Object];
        location.stage.Frames(2);
        foreach (var (isBlocked, volume) in ((bool, float)[])[(true, 0.2f), (true, 0.2f), (false, 0.8f), (true, 0.2f)])
        {
            block.SetSounds(isBlocked);
            Assert.Equal(volume, player.ac!.Source!.Volume, 0.001f);
        }
        // A save keeps how loud it really is.
        SaveCare.BeforeSave();
        Assert.Equal(0.8f, player.ac!.Source!.Volume, 0.001f);
        location.stage.Frames(1);
        Assert.Equal(0.2f, player.ac.Source.Volume, 0.001f);
    }

    internal sealed class Booth : WFCMallPhoto
    {
        public void See(Camera? camera) => cam = camera;
    }

    [Fact]
    public void APhotographIsAsLargeAsThePictureThatItReplaces()
    {
        var booth = new SceneObject("booth").Add<Booth>();
        var print = Location.Thing("print", Place);
        var display = print.Sprites!.MainSprite!;
        var before = display.Sprite = new(new Texture(512, 256), new(0, 0, 512, 256), new(0.5f), 200);
        location.stage.Frames(2);
        booth.Capture(print, 3);
        Assert.Same(before, display.Sprite);

        var lens = new SceneObject("lens").Add<Camera>();
        booth.See(lens);
        booth.Capture(print, 3);
        Assert.Equal((new Vector2(768, 384), 300f, true), (display.Sprite!.Rect.Size, display.Sprite.PixelsPerUnit, print.Active));
        Assert.False(lens.Enabled);
    }

    [Fact]
    public void ADoorOpensAtOnceAndClosesLater()
    {
        var button = Location.Clickable<WFClickableObject>("door", Place, static button => button.actAsBackground = false);
        var frames = new SceneObject("frames") { Active = false }.Add<WFEClickObjectAnimation>();
        frames.objects = [new("shut", frames.Object), new("ajar", frames.Object), new("open", frames.Object)];
        frames.Active = true;
        var door = button.Object.Add<WFCMallPlayObjectAnimation>();
        (door.anim, door.delay) = (frames, 1);
        location.stage.Frames(2);
        bool IsOpen() => frames.objects[2].Active;

        location.finger.Tap(Place).Rest(0.5f);
        Assert.True(IsOpen() && !door.PlayAnimation(2));
        // Closing takes a moment, and a tap in it does not open the door by itself afterwards.
        location.finger.Tap(Place).Rest(1.05f).Tap(Place).Rest(2);
        Assert.False(IsOpen());
        door.PlayAnimation(0.3f);
        door.PlayInverseAnimation(0.3f);
        location.stage.Wait(1);
        Assert.False(IsOpen());
    }
}
