namespace Wrenfold.Custom.Apartment;

/// <summary>A heart flies out of it, and then the box is gone. The machine around it hears "OnSendClick" and brings it back.</summary>
public sealed class WFCApartmentGiftBox : WFBehaviour
{
    const float FlyTime = 1, BurstTime = 0.2f;

    /// <summary>Where the heart flies to.</summary>
    public Transform? flyHere;
    public SoundClip? poofSound;
    public SceneObject? heart;
    public CurrencyType? heartHome, heartShared;

    [Unsaved] public ContentMachine? parentFSM;

    WFEInstantiateParticleSystem? inst;
    WorkRun? giving;
    Vector3 startPos;

    protected override void Started()
    {
        Fill(out inst);
        parentFSM = Object.Parent?.First<ContentMachine>();
        startPos = heart.Live()?.Transform.LocalPosition ?? default;
        PlaceBurst();
        giving = new WorkRun(this, FlyTime + BurstTime, ShowOpen, ResetBox).At(FlyTime / (FlyTime + BurstTime), PlayParticle).Locks(Object.First<Collider>());
        ShowOpen(false);
        Taps.Hear(this, Object.First<WFClickableObject>(), FlyToBox);
    }

    public void FlyToBox()
    {
        if (giving!.IsRunning) return;
        giving.Start();
        WFHeartsUI.Instance?.OpenHeartBar();
        if (heart.Live() is { } flying && flyHere.Live() is { } goal) Glide.Place(this, flying, goal.Position.Flat(), FlyTime);
        if (heartHome.Live() is { } here) here.Amount++;
        if (heartShared.Live() is { } everywhere) everywhere.Amount++;
        WFSaveManager.Instance?.Save();
    }

    /// <summary>It comes from within, and is still seen when the box is gone.</summary>
    void PlaceBurst()
    {
        if (inst.Live()?.particleSys.Live() is not { } burst) return;
        burst.Transform.LocalPosition = startPos;
        WFUtilities.SetParent(burst.Object, Object.Parent);
    }

    public void PlayParticle() => inst.Live()?.Play();

    public void ResetBox()
    {
        Glide.Stop(this);
        if (heart.Live() is { } back) back.Transform.LocalPosition = startPos;
        WFSoundManager.Instance?.Play(poofSound, is3D: true);
        inst.Live()?.Play();
        parentFSM.Live()?.Send("OnSendClick");
        parentFSM.Live()?.CatchUp();
        Active = false;
    }

    /// <summary>The first thing below it is its shut lid, the third one its open lid.</summary>
    void ShowOpen(bool open)
    {
        Transform.Children[0].Object.Active = !open;
        Transform.Children[2].Object.Active = open;
    }
}
