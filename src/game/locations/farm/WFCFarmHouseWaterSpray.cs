/*
 * Gathers the sockets with seed holes once at the start, then lets a tap switch a timed run on or
 * off. While it runs, the holes within reach grow step by step. Show keeps isOn, the sound, the
 * particles and the two looks in line with each other, and Press decides by isOn.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>A tap turns it on for five seconds, and whatever grows near it grows. Another tap turns it off.</summary>
public sealed class WFCFarmHouseWaterSpray : WFBehaviour
{
    const float WateringTime = 5, StepTime = 0.05f, Reach = 3;

    public WFEInstantiateParticleSystem? leftParticle, rightParticle;

    /// <summary>All holes lie below it.</summary>
    public Transform? seedAreas;
    public SoundClip? loopSound;
    [Unsaved] public bool isOn;

    /// <summary>How it looks meanwhile, and at rest.</summary>
    public SceneObject? wateringLook, restingLook;

    readonly List<WFSocket> seedAreaSockets = [];
    readonly OneRun watering;
    OwnedSound? ac;

    public WFCFarmHouseWaterSpray() => watering = new(this);

    protected override void Started()
    {
        ac = new(this, loopSound, loop: true);
        seedAreas.Live()?.Object.AllBelow(false, seedAreaSockets);
        // The loop in StartWater relies on this: it takes the WFESeedHole of each socket without
        // checking for null.
        seedAreaSockets.RemoveAll(static socket => !socket.Object.Has<WFESeedHole>());
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        SaveCare.Of(this).Settle(StopWater);
    }

    void Press()
    {
        if (isOn) StopWater();
        else watering.Start(StartWater());
    }

    public Steps StartWater()
    {
        Show(true);
        // With a step of 0.05 seconds, a hole in reach gets about 100 calls of Grow in the five
        // seconds, fewer if frames are slow.
        for (var end = Clock.Now + WateringTime; Clock.Now < end;)
        {
            foreach (var socket in seedAreaSockets)
                if (socket.Live() != null && Vector2.Distance(socket.WorldPosition, WorldPosition) < Reach) socket.Object.First<WFESeedHole>()!.Grow();
            yield return StepTime;
        }
        Show(false);
    }

    public void StopWater()
    {
        // A run that is stopped early does not reach its own Show(false), so it is called here.
        watering.Stop();
        Show(false);
    }

    void Show(bool on)
    {
        isOn = on;
        ac!.Set(on);
        leftParticle.Live()?.Set(on);
        rightParticle.Live()?.Set(on);
        OneShown.Either(on, wateringLook, restingLook);
    }
}
