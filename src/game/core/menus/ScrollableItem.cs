/*
 * Carries one object of the list in a holder and moves only the holder. The list sets speeds,
 * curve and off, then gives a target through SetPosition and SetScale; these raise DoPos and
 * DoScale, and Update, called by the list each frame, works them off until both are down. While
 * either is up, the physics bodies of the item rest, unless the item is persistent.
 */
namespace Wrenfold.Extensions;

public sealed partial class WFEScrollableObjectList
{
    /// <summary>One object of the list in a holder of its own, which slides and grows.</summary>
    public sealed class ScrollableItem
    {
        const float StepLength = 0.03f, Arrived = 0.001f;

        /// <summary>Where hidden items wait.</summary>
        static readonly Vector3 offPos = new(0, 9999, 0);

        public readonly SceneObject parent, item;
        public float positionSpeed = 2, scaleSpeed = 1;
        public Vector3 curPos, dstPos;
        public float curScale;

        /// <summary>Moves evenly instead of slowing down towards the end.</summary>
        public bool linear;
        public bool off = true;
        public Curve scaleCurve = Curve.Smooth(Vector2.Zero, Vector2.One);
        public bool scrolling, persistent, disabled;
        readonly bool hasColliders;
        readonly List<PhysicsBody> disabledList = [];

        public ScrollableItem(SceneObject parent, SceneObject item, bool persistent)
        {
            (this.parent, this.item, this.persistent) = (parent, item, persistent);
            item.Transform.Put(parent.Transform, Keep.Local);
            item.Transform.LocalScale = Vector3.One;
            parent.Transform.Position = offPos;
            // Looked up once, inactive colliders included; an item without any at this moment
            // never has its bodies switched by Update.
            hasColliders = item.FirstBelow<Collider>(inactiveToo: true) != null;
        }

        public bool DoPos { get; private set; }

        public bool DoScale { get; private set; }

        /// <summary>Also of what is sent away while it still grows.</summary>
        public float dstScale => off ? 0 : 1;

        public void SetPosition(Vector3 start, Vector3 destination)
        {
            curPos = start;
            SetPosition(destination);
        }

        public void SetPosition(Vector3 destination)
        {
            dstPos = destination;
            DoPos = true;
        }

        public void SetScale(float scale)
        {
            // A negative scale keeps the present one, so growth goes on from where it stands.
            if (scale >= 0) curScale = scale;
            DoScale = true;
        }

        public void Update()
        {
            // Taken before the steps below, so the frame of arrival still counts as scrolling and
            // the bodies wake one frame later.
            scrolling = DoPos || DoScale;
            if (DoPos) Slide();
            if (DoScale) Grow();
            // When scrolling equals disabled, the bodies are already in the right state.
            if (persistent || !hasColliders || scrolling == disabled) return;
            EnableDisableColliders(!scrolling);
        }

        void Slide()
        {
            // The even way goes a fixed length per frame, 2 * 0.03 = 0.06 at speed 2, whatever the
            // frame time; the other covers a share of what is left.
            curPos = linear
                ? Maths.StepTo(curPos, dstPos, positionSpeed * StepLength)
                : Maths.Blend(curPos, dstPos, Clock.FrameTime * positionSpeed);
            if (Vector3.Distance(curPos, dstPos) <= Arrived)
            {
                DoPos = false;
                // An item that is off does not stay at its target but goes to the waiting place,
                // out of the way.
                curPos = off ? offPos : dstPos;
            }
            // While the scale changes too, Grow writes the position later in the same update.
            if (!DoScale) parent.Transform.LocalPosition = curPos;
        }

        void Grow()
        {
            curScale = Math.Clamp(curScale + Clock.FrameTime * (off ? -scaleSpeed : scaleSpeed), 0, 1);
            // The exact comparison holds because the clamp ends on precisely 0 or 1, the two
            // values of dstScale.
            DoScale = curScale != dstScale;
            parent.Transform.LocalScale = new(scaleCurve.At(curScale));
            parent.Transform.LocalPosition = curPos;
        }

        public void EnableDisableColliders(bool enable)
        {
            disabled = !enable;
            if (enable)
            {
                foreach (var body in disabledList)
                    if (body.Live() != null) body.Simulated = true;
                disabledList.Clear();
                return;
            }
            disabledList.Clear();
            if (item.Live() == null) return;
            item.AllBelow(inactiveToo: false, disabledList);
            // Only bodies that were running stay on the list, so waking the item leaves alone
            // those that were already at rest.
            disabledList.RemoveAll(static body => !body.Simulated);
            foreach (var body in disabledList) body.Simulated = false;
        }
    }
}
