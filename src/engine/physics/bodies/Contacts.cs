using System.Runtime.InteropServices;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Common;
using LibraryContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfold.Engine;

/// <summary>
/// Knows what touches what, and tells the components of both sides after each physics step. Solid contacts come from
/// the library that moves bodies, those of triggers from our own shapes: only they see what code moves.
/// </summary>
static class Contacts
{
    enum News { Begins, Lasts, Ends }

    sealed class Pair
    {
        internal Collider A, B;
        internal Contact Contact;
        internal int SeenIn;
        internal bool IsTrigger, IsNew;

        /// <summary>One of the two came from the open side of a platform and passes through until it is clear of it.</summary>
        internal bool Passes;

        internal long Key => KeyOf(A, B, IsTrigger);
    }

    static readonly List<Collider> stale = [];
    static readonly Dictionary<long, Pair> known = [];
    static readonly Stack<Pair> spare = [];
    static readonly List<Pair> pairs = [];
    static int step;

    internal static void Stale(Collider collider)
    {
        if (collider.WaitsForContacts) return;
        collider.WaitsForContacts = true;
        stale.Add(collider);
    }

    /// <summary>What already lies on an object was nobody's business so far: it is looked for anew.</summary>
    internal static void ListenerCame(SceneObject thing)
    {
        if (!thing.Active) return;
        foreach (var part in thing.Parts)
        {
            if (part is not Collider { Slot: >= 0 } collider) continue;
            ColliderRow.Put(collider);
            Stale(collider);
        }
        foreach (var child in thing.Transform.Children) ListenerCame(child.Object);
    }

    internal static void Step()
    {
        step++;
        FindSolid();
        FindTriggers();
        DropEnded();
        for (var i = 0; i < pairs.Count; i++)
        {
            var pair = pairs[i];
            if (pair.SeenIn != step || pair.Passes) continue;
            Tell(pair, pair.IsNew ? News.Begins : News.Lasts);
            pair.IsNew = false;
        }
    }

    internal static void Reset()
    {
        foreach (var collider in stale) collider.WaitsForContacts = false;
        stale.Clear();
        known.Clear();
        pairs.Clear();
        spare.Clear();
        step = 0;
    }

    /// <summary>Asked by the library before it keeps two things apart: they may ignore each other, or one may be open from this side.</summary>
    internal static void Judge(LibraryContact contact, ref Manifold before)
    {
        var a = (Collider)contact.FixtureA.Tag;
        var b = (Collider)contact.FixtureB.Tag;
        if (a.Ignores(b))
        {
            contact.Enabled = false;
            return;
        }
        var platform = a.UsedByEffector && PlatformEffector.IsOneWay(a) ? a : b.UsedByEffector && PlatformEffector.IsOneWay(b) ? b : null;
        if (platform == null) return;
        if (!known.TryGetValue(KeyOf(a, b, false), out var pair))
        {
            contact.GetWorldManifold(out var normal, out _);
            var towardsOther = platform == a ? normal.ToNumerics() : -normal.ToNumerics();
            pair = Meet(a, b, isTrigger: false);
            pair.Passes = !PlatformEffector.Holds(platform, towardsOther, platform == a ? b.Body : a.Body);
        }
        if (pair.Passes) contact.Enabled = false;
    }

    static void FindSolid()
    {
        var head = Mover.World.ContactList;
        for (var contact = head.Next; contact != head; contact = contact.Next)
        {
            if (!contact.IsTouching) continue;
            var a = (Collider)contact.FixtureA.Tag;
            var b = (Collider)contact.FixtureB.Tag;
            if (a.Ignores(b)) continue;
            var pair = Meet(a, b, isTrigger: false);
            if (pair.SeenIn == step) continue;
            pair.SeenIn = step;
            if (pair.Passes || !HearsContacts(a) && !HearsContacts(b)) continue;

            contact.GetWorldManifold(out var normal, out FixedArray2<nkast.Aether.Physics2D.Common.Vector2> points);
            var velocity = pair.IsNew ? VelocityOf(b) - VelocityOf(a) : pair.Contact.Velocity;
            var felt = new Contact(a, b, contact.Manifold.PointCount, points[0].ToNumerics(), points[1].ToNumerics(), -normal.ToNumerics(), velocity);
            pair.Contact = pair.A == a ? felt : felt.Turned;
        }
    }

    static Vector2 VelocityOf(Collider collider) => collider.Body?.VelocityBefore ?? default;

    /// <summary>Only what has moved or changed since the last step can touch something new, or leave it.</summary>
    static void FindTriggers()
    {
        var moved = CollectionsMarshal.AsSpan(stale);
        while (!moved.IsEmpty)
        {
            // What moves together, such as a person with all that she wears, looks around together.
            var count = 1;
            if (moved[0].Carrier is { } carrier)
                while (count < moved.Length && moved[count].Carrier == carrier) count++;
            FindTriggersOf(moved[..count]);
            moved = moved[count..];
        }
        foreach (var pair in pairs)
            if (pair.IsTrigger && !pair.A.WaitsForContacts && !pair.B.WaitsForContacts) pair.SeenIn = step;
        foreach (var collider in stale) collider.WaitsForContacts = false;
        stale.Clear();
    }

    static void FindTriggersOf(ReadOnlySpan<Collider> colliders)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var (heard, layers) = (0, 0);
        foreach (var collider in colliders)
        {
            if (collider.IsRemoved || !collider.IsFound) continue;
            collider.Refresh();
            (min, max) = (Vector2.Min(min, collider.Min), Vector2.Max(max, collider.Max));
            heard |= collider.LayersHeard;
            layers |= 1 << collider.Object.Layer;
        }
        if (min.X > max.X) return;
        var touch = new Vector2(ConvexShape.Touch);
        foreach (var other in ColliderRow.Near(min - touch, max + touch, heard, layers))
        {
            foreach (var collider in colliders)
                if (collider.IsFound && (collider.IsTrigger || other.IsTrigger) && Hear(collider, other) && MayNotice(collider, other) && collider.Overlaps(other))
                    Meet(collider, other, isTrigger: true).SeenIn = step;
        }
    }

    /// <summary>Walls and floors do not notice each other, only what can come and go.</summary>
    static bool MayNotice(Collider a, Collider b) =>
        a.MayMeet(b) && (a.Body != null || b.Body != null || a.HasMoved || b.HasMoved);

    static Pair Meet(Collider a, Collider b, bool isTrigger)
    {
        var key = KeyOf(a, b, isTrigger);
        if (known.TryGetValue(key, out var pair)) return pair;
        pair = spare.TryPop(out var one) ? one : new();
        (pair.A, pair.B, pair.IsTrigger, pair.IsNew, pair.Passes, pair.SeenIn) = (a, b, isTrigger, true, false, 0);
        pair.Contact = new(a, b, 0, default, default, default, default);
        pairs.Add(pair);
        known.Add(key, pair);
        return pair;
    }

    static void DropEnded()
    {
        var kept = 0;
        var count = pairs.Count;
        for (var i = 0; i < count; i++)
        {
            var pair = pairs[i];
            if (pair.SeenIn == step)
            {
                pairs[kept++] = pair;
                continue;
            }
            known.Remove(pair.Key);
            if (!pair.Passes && !pair.IsNew) Tell(pair, News.Ends);
            // A spare one must not hold on to what has gone, and with it to a whole room.
            (pair.A, pair.B, pair.Contact) = (null!, null!, default);
            spare.Push(pair);
        }
        pairs.RemoveRange(kept, count - kept);
    }

    /// <summary>The same for both orders. One that becomes a trigger ends its solid contacts and begins others.</summary>
    static long KeyOf(Collider a, Collider b, bool isTrigger)
    {
        int one = a.InstanceNumber, other = b.InstanceNumber;
        var key = one < other ? (long)one << 32 | (uint)other : (long)other << 32 | (uint)one;
        return isTrigger ? -key : key;
    }

    static bool HearsContacts(Collider collider) => ((collider.Object.Hears | (collider.Body?.Object.Hears ?? 0)) & StepKinds.Contacts) != 0;

    static bool Hear(Collider a, Collider b) => (a.LayersHeard & 1 << b.Object.Layer | b.LayersHeard & 1 << a.Object.Layer) != 0;

    static void Tell(Pair pair, News news)
    {
        // Whoever is told first may remove the other side: both still hear the same.
        var (a, b) = (pair.A, pair.B);
        Tell(a, b, pair.IsTrigger, pair.Contact, news);
        Tell(b, a, pair.IsTrigger, pair.Contact.Turned, news);
    }

    static void Tell(Collider own, Collider other, bool isTrigger, in Contact contact, News news)
    {
        Tell(own.Object, other, isTrigger, contact, news);
        if (own.Body is { } body && body.Object != own.Object) Tell(body.Object, other, isTrigger, contact, news);
    }

    static void Tell(SceneObject thing, Collider other, bool isTrigger, in Contact contact, News news)
    {
        if (thing.Listeners is not { } listeners) return;
        for (var i = 0; i < listeners.Count; i++)
        {
            var behaviour = listeners[i];
            if (isTrigger ? (behaviour.TriggerLayers & 1 << other.Object.Layer) == 0 : (behaviour.Hears & StepKinds.Contacts) == 0) continue;
            if (!behaviour.IsOn) continue;
            try
            {
                switch (isTrigger, news)
                {
                    case (true, News.Begins): behaviour.TriggerBegan(other); break;
                    case (true, News.Lasts): behaviour.TriggerLasts(other); break;
                    case (true, News.Ends): behaviour.TriggerEnded(other); break;
                    case (false, News.Begins): behaviour.ContactBegan(contact); break;
                    case (false, News.Lasts): behaviour.ContactLasts(contact); break;
                    case (false, News.Ends): behaviour.ContactEnded(contact); break;
                }
            }
            catch (Exception error)
            {
                Log.Exception(error, behaviour);
            }
        }
    }
}
