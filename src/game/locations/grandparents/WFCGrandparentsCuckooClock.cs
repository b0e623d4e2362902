namespace Wrenfold.Custom.Grandparents;

/// <summary>After a tap its bird comes out four times. Nobody can hurry it.</summary>
public sealed class WFCGrandparentsCuckooClock : WFBehaviour
{
    const int Rounds = 3;

    /// <summary>The bird goes out, and it calls.</summary>
    public SoundClip? startSound, endSound;

    /// <summary>How often it still comes after this time.</summary>
    [Unsaved] public int rounds = Rounds;

    readonly WorkLock work;
    WFClickableObject? clickable;
    WFEObjectAnimation? anim;

    public WFCGrandparentsCuckooClock() => work = new(this);

    protected override void Started()
    {
        if (!Fill(out clickable) || !Fill(out anim)) return;
        FrameEnds.Hear(this, anim, last: Call, first: GoIn);
        Taps.Hear(this, clickable, ComeOut, TapMoment.Release);
        SaveCare.Of(this).Settle(Rest);
    }

    void ComeOut()
    {
        work.Take(clickable!.EventCollider);
        Play(startSound);
        anim!.PlayTheAnimation();
    }

    void Call(object sender)
    {
        Log.Info("end");
        Play(endSound);
    }

    void GoIn(object sender)
    {
        Log.Info("start");
        if (--rounds < 0) End();
        else Play(startSound);
    }

    void End()
    {
        anim!.StopAnimation(true);
        rounds = Rounds;
        work.Release();
    }

    /// <summary>A save finds the bird at home.</summary>
    void Rest()
    {
        End();
        anim.Put(false);
    }

    void Play(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}
