namespace Wrenfold.Custom.Hotel;

/// <summary>
/// A stand with moles. After a press on its button one after the other looks out, never the same one twice in a row. A hammer over
/// one that is up strikes by itself, and counts.
/// </summary>
public sealed class WFCWhackGame : WFBehaviour
{
    const int Pops = 15;
    const float Up = 0.45f, RiseTime = 0.25f, SinkTime = 0.2f, Patience = 1.5f, SwingTime = 1 / 7f;

    static readonly Vector2 grip = new(0.5f, 0.3f);

    public RComponent outText = new();

    /// <summary>Of each hole: where a hammer strikes, the mole's two looks, which move up and down with what they hang under, and what flies.</summary>
    public WFSocket[] sockets = [];
    public SpriteDisplay[] nohit = [], hit = [];
    public WFEInstantiateParticleSystem[] psInst = [];
    public SoundClip? hitSound;
    public WFClickableObject? button;

    /// <summary>How far the hammer swings back, and how far down.</summary>
    public float minRot = -10, maxRot = 20;

    readonly Hold down = new();
    Strike[] blows = [];
    bool canHit, isHit;
    int hitNum;

    public WorldText? OutText => outText.GetTarget<WorldText>();

    protected override void Started()
    {
        // Two children may strike at once.
        blows = [new(this), new(this)];
        AtEnd(down.Release);
        foreach (var place in sockets.AsSpan(0, hit.Length)) Sockets.HearOver(this, place, enter: HandleEnter);
        Taps.Hear(this, button, HandleUp, TapMoment.Release);
        WFDayReward.WaitFor(this, () => canHit);
        Rest();
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>All moles are in their holes. A game that a save cuts off is over.</summary>
    void Rest()
    {
        StopAll();
        canHit = isHit = false;
        for (var i = 0; i < hit.Length; i++)
        {
            Show(i, struck: false);
            Put(i, 0);
        }
        CloseHoles(-1);
        Write(0);
        OutText?.Object.Active = true;
    }

    void HandleUp()
    {
        if (canHit) return;
        canHit = true;
        Run(YRunGame());
    }

    Steps YRunGame()
    {
        (isHit, hitNum) = (false, 0);
        Write(0);
        var last = -1;
        for (var pop = 0; pop < Pops; pop++)
        {
            var n = Next(last);
            for (var t = 0f; t < 1; t += Clock.FrameTime / RiseTime)
            {
                Put(n, Up * t);
                yield return Wait.Frame;
            }
            Put(n, Up);
            isHit = false;
            CloseHoles(n);
            for (var waited = 0f; waited < Patience && !isHit; waited += Clock.FrameTime) yield return Wait.Frame;
            if (isHit)
            {
                while (isHit) yield return Wait.Frame;
                Show(n, struck: true);
                yield return 0.2f;
            }
            CloseHoles(-1);
            for (var t = 0f; t < 1; t += Clock.FrameTime / SinkTime)
            {
                Put(n, Up * (1 - t));
                yield return Wait.Frame;
            }
            Put(n, 0);
            Show(n, struck: false);
            last = n;
            yield return 0.5f;
        }
        yield return 0.5f;
        if (OutText is { } score)
        {
            for (var turn = 0; turn < 8; turn++)
            {
                score.Object.Active = !score.Object.Active;
                yield return 0.5f;
            }
            Write(0);
        }
        canHit = false;
    }

    int Next(int last)
    {
        var n = Chance.Int(0, hit.Length);
        return n == last ? (n + 1) % hit.Length : n;
    }

    void HandleEnter(object sender, WFDraggableObject hammer, Vector2 position)
    {
        if (Array.IndexOf(sockets, sender) is >= 0 and var i) YHit(i, hammer);
    }

    void YHit(int i, WFDraggableObject hammer)
    {
        if (hammer.lockPosition || hammer.Sprites is not { } pictures || Array.Find(blows, static blow => !blow.IsRunning) is not { } free) return;
        isHit = free.Start(hammer, pictures.Transform, sockets[i].WorldPosition + grip,
            new Stroke(-maxRot, SwingTime) { Then = () => Write(++hitNum) },
            new Stroke(minRot, SwingTime) { Then = () => Land(i) });
    }

    void Land(int i)
    {
        PlayParticle(i);
        WFSoundManager.Instance?.Play(hitSound);
        isHit = false;
    }

    public void PlayParticle(int i)
    {
        if (i >= 0 && i < psInst.Length) psInst[i].Live()?.Play();
    }

    public static string SetText(int i) => i.ToString("000", System.Globalization.CultureInfo.InvariantCulture);

    void Write(int number) => OutText?.Text = SetText(number);

    /// <summary>Only a mole that is up can be struck.</summary>
    void CloseHoles(int butNot)
    {
        down.Release();
        for (var i = 0; i < sockets.Length; i++)
            if (i != butNot && sockets[i].Live()?.Collider is { } hole) down.Take(hole);
    }

    void Show(int i, bool struck) => (nohit[i].Object.Active, hit[i].Object.Active) = (!struck, struck);

    void Put(int i, float y)
    {
        var mole = hit[i].Transform.Parent!;
        mole.LocalPosition = new(mole.LocalPosition.X, y, 0);
    }
}
