namespace Wrenfold.Custom.FarmHouse;

/// <summary>Dips its head at a tap and lifts it again. With a bowl below it stirs.</summary>
public sealed class WFCFarmHouseMixer : WFBehaviour
{
    const float Raised = -32, Empty = 0.1f, Stirring = 2.3f;

    /// <summary>Seconds from the tap: its switch clicks as the whisk dips in, and then the motor runs.</summary>
    const float ClicksAfter = 0.9f, RunsAfter = 1.3f;

    public SceneObject? top;
    public Transform? mixerhand;

    /// <summary>Where the whisk is in a bowl, and on the head.</summary>
    public Vector2 mixerHandInCup, mixerHandOnMixer;
    public SoundClip? offSound, onSound, loopSound;
    [Unsaved] public WFSocket? socket;

    readonly OneRun run;
    readonly WorkLock work;
    OwnedSound? ac;

    public WFCFarmHouseMixer() => (run, work) = (new(this), new(this));

    WFDraggableObject? Cup => socket.Live()?.FirstChild.Live();

    protected override void Started()
    {
        socket = Object.FirstOwn<WFSocket>();
        ac = new(this, loopSound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => run.Start(Mix()));
        SaveCare.Of(this).Settle(() =>
        {
            run.Stop();
            Rest();
        });
        Rest();
    }

    Steps Mix()
    {
        var cup = Cup;
        work.Take(cup?.Physics.DraggableCollider, Object.First<Collider>());
        Glide.Angle(this, top!, 0, 1, Ease.InBack);
        if (cup != null)
        {
            Glide.LocalPlace(this, mixerhand!.Object, mixerHandInCup, 1);
            WFSoundManager.Instance?.Play(onSound, delay: ClicksAfter, is3D: true, target: Transform);
            ac!.Controller?.Play(RunsAfter);
        }
        yield return 1;
        for (var time = 0f; time < (cup != null ? Stirring : Empty); time += Clock.FrameTime)
        {
            if (cup != null) mixerhand!.LocalPosition = (mixerHandInCup + new Vector2(0.08f * MathF.Sin(time * 18), 0)).At(0);
            yield return Wait.Frame;
        }
        ac!.Stop();
        WFSoundManager.Instance?.Play(offSound, is3D: true, target: Transform);
        Glide.LocalPlace(this, mixerhand!.Object, mixerHandOnMixer, 1);
        Glide.Angle(this, top!, Raised, 1, Ease.OutBack);
        yield return 1;
        Rest();
    }

    /// <summary>The head up, the bowl free.</summary>
    void Rest()
    {
        Glide.Stop(this);
        ac!.Stop();
        work.Release();
        top!.Transform.LocalAngles = new(0, 0, Raised);
        mixerhand!.LocalPosition = mixerHandOnMixer.At(0);
    }
}
