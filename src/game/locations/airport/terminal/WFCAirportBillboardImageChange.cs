/// <summary>Posters. At a tap the one that shows sinks out of the frame, and another one comes down from above.</summary>
public sealed class WFCAirportBillboardImageChange : TapReaction
{
    /// <summary>In the world: where a poster shows, where it waits and where it leaves.</summary>
    const float PlaceX = 621.1676f, ShownY = 3.826f, AboveY = 6.588f, BelowY = 1.211975f;
    const float Time = 1.5f;

    /// <summary>At least two.</summary>
    public SceneObject[] ads = [];

    readonly WorkLock changing;
    int index, helpMyIndex;

    public WFCAirportBillboardImageChange() => changing = new(this);

    protected override void Started()
    {
        foreach (var ad in ads) Put(ad, AboveY);
        index = Chance.Int(0, ads.Length);
        Put(ads[index], ShownY);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    protected override void Tapped(Vector2 position)
    {
        if (changing.Busy) return;
        changing.Take(Object.First<BoxCollider>());
        helpMyIndex = new Ring(ads.Length).Random(notThis: index);
        Scroll(ads[helpMyIndex], ShownY);
        Scroll(ads[index], BelowY, ResetPos);
    }

    void Scroll(SceneObject ad, float y, Action? then = null) => Tweens.MoveTo(ad, new() { Y = y, Time = Time, Ease = Ease.InOutSine, Then = then, Owner = this });

    void ResetPos()
    {
        Put(ads[index], AboveY);
        index = helpMyIndex;
        changing.Release();
    }

    static void Put(SceneObject ad, float y) => ad.Transform.Position = new(PlaceX, y, 0);
}
