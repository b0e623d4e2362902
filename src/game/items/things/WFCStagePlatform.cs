namespace Wrenfold.Custom;

/// <summary>Comes down to the stage with whoever stands on it, lets them go and is up again.</summary>
public sealed class WFCStagePlatform : WFBehaviour
{
    const float Low = 3, High = 9, Speed = 2;

    public SoundClip? animSound;
    public WFEInstantiateParticleSystem? ps;
    List<WFEObjectAnimation> poles = [];

    protected override void Started()
    {
        poles = Object.AllBelow<WFEObjectAnimation>();
        SaveCare.Of(this).Settle(EndTrip);
    }

    /// <summary>At its lower end it sets out for the upper one, and that is where it stays.</summary>
    void EndTrip()
    {
        Glide.Finish(this);
        Glide.Finish(this);
    }

    /// <summary>For a lever, or whatever content has for it.</summary>
    public void LowerPlatform(WFSocket socket)
    {
        WFCameraManager.Instance?.GoToRoom("Stage", 0.5f, 0);
        WFSoundManager.Instance?.Play(animSound, 1, 0, false, true, Transform, false, false, 1);
        ps.Live()?.Play();
        AnimatePoles(true);
        Move(Low, socket, () => RisePlatform(socket));
    }

    public void RisePlatform(WFSocket socket)
    {
        socket.DiscardAll();
        Move(High, socket, () => AnimatePoles(false));
    }

    void Move(float height, WFSocket socket, Action then) => Glide.Value(this, WorldPositionY, height, y =>
    {
        WorldPositionY = y;
        SetSocketPosition(socket);
    }, ease: Ease.InOutQuadratic, then: then, speed: Speed);

    public void SetSocketPosition(WFSocket socket)
    {
        if (socket.Live() != null) socket.WorldPosition = WorldPosition;
    }

    public void AnimatePoles(bool state)
    {
        foreach (var pole in poles)
        {
            if (state) pole.PlayTheAnimation();
            else pole.StandStill();
        }
    }
}
