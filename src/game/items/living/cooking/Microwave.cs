namespace Wrenfold.Extensions;

/// <summary>Whatever is shut in is done after a while, and then the door springs open.</summary>
public abstract class Microwave : WFBehaviour
{
    /// <summary>Whole meals have to fit in.</summary>
    const float Size = 0.62f;

    /// <summary>Seconds of a run.</summary>
    public float cookTime = 4;
    public RObject onLight = new();

    /// <summary>That of the place inside.</summary>
    public BoxCollider? socketCollider;
    public RComponent doorClickable = new();

    /// <summary>What moves meanwhile.</summary>
    public RComponent workingAnim = new();
    public SoundClip? finishSound, workingSound;

    private protected abstract WFClickableObject? StartButton { get; }

    protected override void Started() => RefWait.When(this, Join, onLight, doorClickable, workingAnim);

    private protected void Join()
    {
        if (doorClickable.GetTarget<WFClickableObject>()?.Object.First<WFEClickObjectAnimation>() is not { } door || socketCollider.Live()?.Object.First<WFSocket>() is not { } inside) return;
        var (hum, bell) = (new OwnedSound(this, workingSound, loop: true), new OwnedSound(this, finishSound));
        SocketPose.In(this, inside, _ => new(Scale: new(Size)));
        var gate = new StateGate(this).WhenOpen(inside).Follow(door);
        var cooking = new WorkRun(this, cookTime, Show, Finish).Locks([.. door.Object.AllBelow<Collider>(), StartButton.Live()?.EventCollider]);
        Taps.Hear(this, StartButton, () =>
        {
            if (!gate.IsOpen && !door.isPlaying && inside.Count > 0) cooking.Start();
        });

        void Show(bool works)
        {
            if (onLight.Target is { } light) light.Active = works;
            hum.Set(works);
            if (workingAnim.GetTarget<WFEObjectAnimation>() is not { } waves) return;
            if (works) waves.PlayTheAnimation();
            else waves.StandStill();
        }

        // At once, so that a world that is left meanwhile is found with its food done.
        void Finish()
        {
            foreach (var dish in inside.DraggablesList)
                foreach (var food in dish.Object.AllBelow<WFEFoodItem>()) food.CookFood(quick: true, withParticle: false);
            bell.Play();
            door.Put(open: true);
            door.EndSoundController?.Play();
            gate.Set(true);
        }
    }
}
