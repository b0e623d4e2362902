/*
 * Follows one ParticleEffect through playing, pausing, stopping and handing over to another
 * effect. The constructor sets the numbers that the tests count with: 30 particles a second for
 * one second, each living half a second, without a loop. Time passes only through Stage, at 30
 * frames a second.
 */
namespace Wrenfold.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    readonly Stage stage = new();
    readonly ParticleEffect effect = new SceneObject("sparks").Add<ParticleEffect>();

    public ParticleTests()
    {
        // Whatever adding the effect has started is stopped and cleared, so the counts begin at
        // zero.
        effect.Stop();
        effect.Clear();
        (effect.Rate, effect.Duration, effect.Lifetime, effect.Loops) = (30, 1, 0.5f, false);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ARoundEndsByItself()
    {
        effect.Play();
        stage.Wait(0.4f);
        // 0.4 seconds at 30 a second make 12, and none is old enough to have gone.
        Assert.Equal((12, true, true), (effect.Count, effect.IsPlaying, effect.IsEmitting));
        // At 1.2 seconds the round of one second has sent out its last, but particles born near
        // its end live until about 1.5, and the effect plays as long as they do.
        stage.Wait(0.8f);
        Assert.Equal((true, false), (effect.IsPlaying, effect.IsEmitting));
        stage.Wait(0.5f);
        Assert.Equal((0, false), (effect.Count, effect.IsPlaying));
        effect.Play();
        stage.Wait(0.2f);
        Assert.True(effect.Count > 0);
    }

    [Fact]
    public void WhatPlaysAlreadyBurstsNoSecondTime()
    {
        effect.Burst = 8;
        effect.Play();
        // A burst comes within Play itself, without a frame; a second one would make 16.
        effect.Play();
        Assert.Equal(8, effect.Count);
    }

    [Fact]
    public void APauseHoldsEverythingAndStopLetsLiveOn()
    {
        // The six are at most 0.2 seconds old when paused, and the two seconds don't age them.
        // After another 0.2 they are still below 0.5, and half a second later they are gone.
        effect.Play();
        stage.Wait(0.2f);
        effect.Pause();
        var place = effect.Living[0].Place;
        stage.Wait(2);
        Assert.Equal((6, place), (effect.Count, effect.Living[0].Place));
        effect.Play();
        effect.Stop();
        stage.Wait(0.2f);
        Assert.Equal(6, effect.Count);
        stage.Wait(0.5f);
        Assert.False(effect.IsPlaying);
    }

    [Fact]
    public void OneEffectFollowsAtTheEndOfEachParticle()
    {
        var next = new SceneObject("smoke").Add<ParticleEffect>();
        next.Stop();
        next.Clear();
        effect.AtDeath = next;
        // Most caps what Emit asks for, so three particles die within the 0.6 seconds and each
        // sends out one of the next effect.
        effect.Most = 3;
        effect.Emit(10);
        Assert.Equal(3, effect.Count);
        stage.Wait(0.6f);
        Assert.Equal((0, 3), (effect.Count, next.Count));
    }

    [Fact]
    public void WhatIsSentOutOnTheWayMovesAlongFromThere()
    {
        (effect.MovesAlong, effect.StartSpeed) = (true, Vector2.Zero);
        effect.Play();
        // Ten frames are a third of a second, so the first particle still lives. Born at different
        // places and without a speed of their own, all must have been carried to where the effect
        // is now.
        for (var step = 0; step < 10; step++)
        {
            effect.Transform.Position += Vector3.UnitX;
            stage.Wait(Clock.FrameTime);
        }
        Assert.True(effect.Count > 1);
        foreach (var particle in effect.Living) Assert.Equal(effect.Transform.Position.X, particle.Place.X, 3);
    }

    [Fact]
    public void APuffStaysWhereItsEffectIs()
    {
        (effect.MovesAlong, effect.StartSpeed) = (true, Vector2.Zero);
        // The effect is moved and emits before a frame has passed. Were that move also counted as
        // movement to carry along, the particle would end up at (14, 6).
        effect.Transform.Position = new(7, 3, 0);
        effect.Shape.Kind = ParticleShapeKind.Point;
        effect.Emit(1);
        stage.Frames(2);
        Assert.Equal(new Vector2(7, 3), effect.Living[0].Place);
    }
}
