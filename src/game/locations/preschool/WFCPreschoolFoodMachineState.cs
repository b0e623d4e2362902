/*
 * Runs one order at a time: StartSpawn keeps the order in serve, turns the lamp red and starts a
 * timed run, which serves the food and then calls StartDone. Blink lights one of three rows, 0
 * blue, 1 red, 2 green, and puts out the others. While spawning is true, a second order is dropped
 * and a removed plate leaves the lamp red.
 */
namespace Wrenfold.Custom;

/// <summary>
/// The lights of a food machine: blue when it is ready, red while it works, green until somebody takes the plate out.
/// </summary>
public sealed class WFCPreschoolFoodMachineState : WFBehaviour
{
    /// <summary>
    /// Three rounds of 0.1 s lit and 0.3 s dark make 1.2 s of work.
    /// </summary>
    const float Lit = 0.1f, Dark = 0.3f, WorkTime = 3 * (Lit + Dark);

    public SceneObject? blueLight, redLight, greenLight;
    public WFSocket? dishSocket;
    public SoundClip? doneSound;
    public WFClickableObject? door;

    readonly OneRun state;
    LampRow[] lights = [];
    bool spawning;
    Action? serve;

    public WFCPreschoolFoodMachineState() => state = new(this);

    public bool IsWorking => spawning;

    protected override void Started()
    {
        lights = [new(this, [blueLight]), new(this, [redLight]), new(this, [greenLight])];
        SaveCare.Of(this).Settle(FinishSpawn);
        Sockets.HearGone(this, dishSocket, HandleRemoved);
        StartReady();
    }

    public void StartReady() => Blink(0);

    public void StartSpawn(WFCPreschoolDishButton dish, WFSocket foodSocket)
    {
        if (spawning) return;
        spawning = true;
        serve = () => dish.SpawnFood(foodSocket);
        Blink(1);
        dish.ShowWorking(true);
        WFSoundManager.Instance?.Play(doneSound);
        state.Start(Spawn());
    }

    public void StartDone()
    {
        spawning = false;
        // With nothing in the dish socket there is nothing to take out, so the lamp skips green.
        if (dishSocket.Live() is { Count: > 0 }) Blink(2);
        else StartReady();
    }

    Steps Spawn()
    {
        yield return WorkTime;
        Serve();
    }

    void Serve()
    {
        serve?.Invoke();
        StartDone();
    }

    /// <summary>What was ordered is on the plate in the morning.</summary>
    void FinishSpawn()
    {
        if (!spawning) return;
        // Without this the waiting run could serve the same order again.
        state.Stop();
        Serve();
    }

    void HandleRemoved(WFDraggableObject plate)
    {
        if (!spawning) StartReady();
    }

    void Blink(int light)
    {
        for (var i = 0; i < lights.Length; i++)
            if (i == light) lights[i].Blink(Lit, Dark);
            else lights[i].Set(false);
    }
}
