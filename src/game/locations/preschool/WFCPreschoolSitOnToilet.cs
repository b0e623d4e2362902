/*
 * Plays a random sound now and then while something sits in the socket found by Fill. An arrival
 * starts Sit as the run of sitting; a departure, or settling for a save, ends that run and the
 * last sound through HandleSave.
 */
namespace Wrenfold.Custom;

/// <summary>The seat of a toilet. Whoever sits there is heard now and then.</summary>
public sealed class WFCPreschoolSitOnToilet : WFBehaviour
{
    const float First = 1, Shortest = 1.5f, Longest = 4;

    public SoundClip[] sounds = [];
    readonly OneRun sitting;
    WFSocket? socket;
    WFAudioController? ac;

    public WFCPreschoolSitOnToilet() => sitting = new(this);

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        WhileHeld.In(this, socket, OnSocketRecieved, OnSocketRemoved);
        SaveCare.Of(this).Settle(HandleSave);
    }

    void OnSocketRecieved(WFDraggableObject wfObj) => sitting.Start(Sit());

    void OnSocketRemoved(WFDraggableObject wfObj) => HandleSave();

    void HandleSave()
    {
        sitting.Stop();
        ac.Live()?.Stop();
    }

    Steps Sit()
    {
        // Drawn once for each sitting, so its gaps are equal: with a pause of 2.5, sounds may come
        // after 1, 3.5 and 6 seconds.
        var pause = Chance.Float(Shortest, Longest);
        yield return First;
        while (true)
        {
            // Nobody is heard from the tray.
            if (socket!.FirstPresent != null) PlayAudio();
            yield return pause;
        }
    }

    public void PlayAudio()
    {
        ac.Live()?.Stop();
        if (sounds.Length > 0) ac = WFSoundManager.Instance?.Play(Chance.Pick(sounds), is3D: true, target: Transform);
    }
}
