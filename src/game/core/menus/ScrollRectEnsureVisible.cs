/*
 * Scrolls a view until a given item lies in the middle of the viewport. CenterOnItem works out the
 * position and hands it to ScrollToPosition, which jumps there or runs a tween. The tween can call
 * methods on the parent object by name when it begins and when it ends. Without a live view
 * neither method does anything.
 */
namespace Wrenfold.Core;

/// <summary>Brings an item of a list to the middle of its view.</summary>
public sealed class ScrollRectEnsureVisible : Behaviour
{
    public float animationTime = 2;
    public bool snap;
    public LayoutRect? Viewport;
    ScrollView? list;

    protected override void Created() => list = Object.First<ScrollView>();

    public void CenterOnItem(LayoutRect target, float time, string? onCompleteMethod = null, object? onCompleteMethodParams = null,
        string? onStartMethod = null, object? onStartMethodParams = null)
    {
        if (list.Live() is not { } view || Viewport.Live() is not { } port) return;
        animationTime = time;
        // Both centres are brought into the view's own space, as their difference can only be set
        // against the hidden length there.
        var away = GetWorldPointInWidget(view.Layout, GetWidgetWorldPoint(port)) - GetWorldPointInWidget(view.Layout, GetWidgetWorldPoint(target));
        var position = view.Position;
        // Where the content is not larger than the view there is nothing to scroll.
        if (view.Horizontal && view.Hidden.X > 0) position.X -= away.X / view.Hidden.X;
        // Turns a distance into a share of the hidden length: an item 200 below the middle with
        // 800 hidden gives 200 / 800, so the position falls by 0.25.
        if (view.Vertical && view.Hidden.Y > 0) position.Y -= away.Y / view.Hidden.Y;
        // Items near an end cannot reach the middle unless the ends are open; the view then stops
        // at 0 or 1.
        if (view.Ends != ScrollEnds.Open) position = Vector2.Clamp(position, Vector2.Zero, Vector2.One);
        ScrollToPosition(position, animationTime, onCompleteMethod, onCompleteMethodParams, onStartMethod, onStartMethodParams);
    }

    public void ScrollToPosition(Vector2 newNormalizedPosition, float time, string? onCompleteMethod = null, object? onCompleteMethodParams = null,
        string? onStartMethod = null, object? onStartMethodParams = null)
    {
        if (list.Live() is not { } view) return;
        // A jump makes no tween, so neither of the two named methods is called on this way.
        if (snap || Maths.Near(time, 0))
        {
            view.Position = newNormalizedPosition;
            return;
        }
        // A tween still running on the view would go on writing Position against the new one.
        Tweens.Stop(view.Object);
        var from = view.Position;
        Tweens.Value(view.Object, 0, 1, share => TweenOnUpdateCallBack(Vector2.Lerp(from, newNormalizedPosition, share)), new()
        {
            Time = time,
            Ease = Ease.InSine,
            Owner = this,
            Begun = () => CallParent(onStartMethod, onStartMethodParams),
            Then = () => CallParent(onCompleteMethod, onCompleteMethodParams),
        });
    }

    void CallParent(string? method, object? value)
    {
        if (string.IsNullOrEmpty(method) || Object.Parent is not { } parent) return;
        // A null value picks the call without an argument, so the named method must take none in
        // that case.
        if (value == null) parent.Call(method);
        else parent.Call(method, value);
    }

    public Vector2 GetScrollPosition() => list.Live()?.Position ?? default;

    public void TweenOnUpdateCallBack(Vector2 position)
    {
        // Looked up again at each step, as the view may go away while the tween runs.
        if (list.Live() is { } view) view.Position = position;
    }

    public static Vector3 GetWidgetWorldPoint(LayoutRect target) => target.PointAt(new(0.5f));

    public static Vector2 GetWorldPointInWidget(LayoutRect target, Vector3 worldPoint) => target.ToLocal(worldPoint).Flat();
}
