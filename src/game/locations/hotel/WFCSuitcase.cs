namespace Wrenfold.Custom.Hotel;

/// <summary>
/// An open suitcase full of clothes, shoes and hats. It shows one of them at a time, as on a hanger; two arrows turn the
/// pages, and what is put in shows at once.
/// </summary>
public sealed class WFCSuitcase : WFBehaviour
{
    /// <summary>How high clothes hang. Babies' ones stand lower.</summary>
    const float HangingHeight = 0.5f;

    /// <summary>Hats and shoes lie on the rim, or they would not show behind it.</summary>
    const float Rim = 0.04f;

    public SoundClip? changeClothes;
    public Transform? baseObj;
    public WFClickableObject? leftBtn, rightBtn;

    WFSocket? clothSocket;

    public int curNum { get; private set; }

    protected override void Started()
    {
        Taps.Hear(this, leftBtn, HandleLeft, TapMoment.Release);
        Taps.Hear(this, rightBtn, HandleRight, TapMoment.Release);
        if (!FillFromCildren(out clothSocket)) return;
        SocketFilter.Refuse(this, clothSocket, IgnoreNotCloth);
        Sockets.Hear(this, clothSocket, HandleAdd, HandleRemove);
        ShowCloths(0, true);
    }

    static bool IgnoreNotCloth(WFDraggableObject thing) => !thing.Object.Has<WFEClothItem>() && !thing.Object.Has<WFEShoes>();

    void HandleLeft() => Turn(-1);

    void HandleRight() => Turn(1);

    void Turn(int way)
    {
        ChangeSound();
        ShowCloths(way, true);
    }

    void ChangeSound() => WFSoundManager.Instance?.Play(changeClothes, is3D: true, target: Transform);

    /// <param name="num">With <paramref name="next"/> the way to turn, backwards or forwards; without it the one to show.</param>
    public void ShowCloths(int num, bool next)
    {
        if (clothSocket.Live() is not { Count: > 0 } place) return;
        var pages = new Ring(place.Count);
        if (next && num != 0) curNum = num < 0 ? pages.Previous(curNum) : pages.Next(curNum);
        else if (num >= 0 && num < place.Count) curNum = num;
        curNum = pages.Keep(curNum);
        for (var i = 0; i < place.Count; i++)
        {
            var thing = place.DraggablesList[i];
            if (i == curNum) Hang(thing);
            else
            {
                thing.StopAll();
                thing.Active = false;
            }
        }
    }

    static void Hang(WFDraggableObject thing)
    {
        thing.Active = true;
        thing.Physics.Kinematic = true;
        var outfit = thing.Object.First<WFEClothing>();
        outfit?.ChangeState(WFEClothing.ClothStateType.Standing, true);
        if (outfit is { babySize: false }) thing.LocalPositionY = HangingHeight;
        thing.Physics.Refit(support: false);
        if (outfit != null || thing.Transform.Parent is not { } place) return;
        var seen = thing.Physics.SeenBounds;
        thing.WorldPosition += place.Position.Flat() + new Vector2(0, Rim) - new Vector2(seen.Centre.X, seen.Bottom);
    }

    void HandleAdd(object sender, WFDraggableObject thing) => Run(Added(thing));

    /// <summary>The finger that brings it folds it once more when it lets go.</summary>
    Steps Added(WFDraggableObject thing)
    {
        yield return Wait.EndOfFrame;
        if (thing.Live() == null || clothSocket.Live() is not { } place) yield break;
        ShowCloths(place.DraggablesList.IndexOf(thing), false);
    }

    void HandleRemove(object sender, WFDraggableObject thing)
    {
        ShowCloths(-1, true);
        if (thing.Live()?.Object.First<WFEClothing>() is { } outfit) outfit.ChangeState(WFEClothing.ClothStateType.Folded, true);
    }
}
