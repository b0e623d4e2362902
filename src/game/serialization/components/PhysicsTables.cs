/*
 * Lists the saved members of colliders, bodies, joints and effectors. Each collider table starts
 * with Shape, which adds the surface, the switches packed into one byte, and the offset, and then
 * adds what is its own. The numbers count for one class only: BreakForce is 4 for an anchored
 * joint but 10 for a hinge. Joints that keep HasMeasured add it last through Measured, so a new
 * joint member must not come after it.
 */
namespace Wrenfold.Core;

static partial class ComponentTables
{
    /// <summary>What all colliders have. Their switches are the bits of one number; a file only switches on.</summary>
    static void Shape<T>(ClassMemberAdder<T> members, int offset, params string[] ownSwitches) where T : Collider
    {
        // The switches are found by name in the class table, once for each table that is built,
        // and the two functions below share them.
        var info = ClassTable.Of(typeof(T));
        // The place in this array is the bit: 1 for the trigger, 2 for the effector, then 4 and 8
        // for a collider's own switches in the order given. Changing that order changes the
        // meaning of saved bytes, and no more than eight switches fit.
        Member<bool>[] switches = [SwitchOf(nameof(Collider.IsTrigger)), SwitchOf(nameof(Collider.UsedByEffector)), .. ownSwitches.Select(SwitchOf)];
        members.Add(1, nameof(Collider.Surface));
        members.AddField(2, Read, SwitchOn);
        // The number differs by collider: 6 for boxes, capsules and polygons, 5 for circles and
        // edges. Callers must not use it again.
        members.Add(offset, nameof(Collider.Offset));

        // The name must belong to a bool member that the class table knows. Another type fails at
        // the cast, and an unknown name gives null, which fails when the switch is first used.
        Member<bool> SwitchOf(string name) => (Member<bool>)info.Find(name)!;

        // A box that is a trigger and tiles itself gives 1 + 8 = 9.
        byte Read(T one)
        {
            var bits = 0;
            for (var i = 0; i < switches.Length; i++)
                if (switches[i].Read(one)) bits |= 1 << i;
            return (byte)bits;
        }

        // With 5, the switches at places 0 and 2 are turned on. A bit that is 0 leaves its switch
        // untouched, so one that is already on stays on.
        void SwitchOn(T one, byte bits)
        {
            for (var i = 0; i < switches.Length; i++)
                if ((bits & 1 << i) != 0) switches[i].Write(one, true);
        }
    }

    static void Box(ClassMemberAdder<BoxCollider> members)
    {
        Shape(members, 6, nameof(BoxCollider.UsedByComposite), nameof(BoxCollider.AutoTiling));
        members.Add(7, nameof(BoxCollider.Size));
        members.Add(8, nameof(BoxCollider.EdgeRadius));
    }

    static void Capsule(ClassMemberAdder<CapsuleCollider> members)
    {
        Shape(members, 6, nameof(CapsuleCollider.UsedByComposite));
        // Number 5 is free here because Shape was told to put the offset at 6.
        members.Add(5, nameof(CapsuleCollider.Direction));
        members.Add(7, nameof(CapsuleCollider.Size));
    }

    static void Circle(ClassMemberAdder<CircleCollider> members)
    {
        Shape(members, 5);
        members.Add(6, nameof(CircleCollider.Radius));
    }

    static void Edge(ClassMemberAdder<EdgeCollider> members)
    {
        Shape(members, 5);
        members.Add(6, nameof(EdgeCollider.EdgeRadius));
        // Null from a save becomes an empty array, so the edge is not handed null.
        members.AddObject(7, edge => edge.Points, (edge, value) => edge.Points = value ?? []);
    }

    static void Polygon(ClassMemberAdder<PolygonCollider> members)
    {
        Shape(members, 6, nameof(PolygonCollider.UsedByComposite), nameof(PolygonCollider.AutoTiling));
        members.AddObject(7, polygon => polygon.Points, (polygon, value) => polygon.Points = value ?? []);
        // True only from two paths on. With one path or none, Points under 7 is what the table
        // relies on.
        members.BeginOwn(polygon => polygon.Paths.Length > 1);
        // Unlike for Points, a null here keeps the paths the polygon already has, so it does not
        // wipe out what was read before.
        members.AddObject(8, polygon => polygon.Paths, (polygon, value) => polygon.Paths = value ?? polygon.Paths);
    }

    static void Body(ClassMemberAdder<PhysicsBody> members)
    {
        members.Add(1, nameof(PhysicsBody.Kind));
        members.Add(2, nameof(PhysicsBody.Surface));
        members.AddField(3, body => body.Simulated, (body, value) => body.Simulated = value);
        members.Add(4, nameof(PhysicsBody.AutoMass));
        members.Add(5, nameof(PhysicsBody.Mass));
        members.Add(6, nameof(PhysicsBody.Drag));
        members.Add(7, nameof(PhysicsBody.TurningDrag));
        members.Add(8, nameof(PhysicsBody.GravityScale));
        members.Add(9, nameof(PhysicsBody.Detection));
        members.Add(10, nameof(PhysicsBody.SleepMode));
        members.Add(11, nameof(PhysicsBody.Interpolation));
        members.Add(12, nameof(PhysicsBody.Frozen));
    }

    static void Anchored(ClassMemberAdder<AnchoredJoint> members)
    {
        members.Add(1, nameof(AnchoredJoint.Anchor));
        members.Add(2, nameof(AnchoredJoint.ConnectedAnchor));
        members.Add(3, nameof(AnchoredJoint.AutoConnectedAnchor));
        members.Add(4, nameof(AnchoredJoint.BreakForce));
        members.Add(5, nameof(AnchoredJoint.BreakTorque));
        members.Add(6, nameof(AnchoredJoint.ConnectedBody));
        members.Add(7, nameof(AnchoredJoint.CollideConnected));
        // False until the joint has measured, and then there is no state to carry over.
        members.BeginOwn(static joint => joint.HasMeasured);
        Measured(members, 8);
    }

    /// <summary>The last of its members, since the others begin it anew.</summary>
    static void Measured<T>(ClassMemberAdder<T> members, int key) where T : Joint =>
        members.AddField(key, static joint => joint.HasMeasured, static (joint, value) => joint.HasMeasured = value);

    static void Hinge(ClassMemberAdder<HingeJoint> members)
    {
        members.Add(1, nameof(HingeJoint.MotorSpeed));
        members.Add(2, nameof(HingeJoint.MaxMotorTorque));
        members.Add(3, nameof(HingeJoint.UseMotor));
        members.Add(4, nameof(HingeJoint.LowerAngle));
        members.Add(5, nameof(HingeJoint.UpperAngle));
        members.Add(6, nameof(HingeJoint.UseLimits));
        members.Add(7, nameof(HingeJoint.Anchor));
        members.Add(8, nameof(HingeJoint.ConnectedAnchor));
        members.Add(9, nameof(HingeJoint.AutoConnectedAnchor));
        members.Add(10, nameof(HingeJoint.BreakForce));
        members.Add(11, nameof(HingeJoint.BreakTorque));
        members.Add(12, nameof(HingeJoint.ConnectedBody));
        members.Add(13, nameof(HingeJoint.CollideConnected));
        members.BeginOwn(static joint => joint.HasMeasured);
        // The zero has to be in place before HasMeasured says that it counts, so it comes at 14
        // and the flag at 15.
        members.AddField(14, static joint => joint.Zero, static (joint, value) => joint.Zero = value);
        Measured(members, 15);
    }

    static void Distance(ClassMemberAdder<DistanceJoint> members)
    {
        members.Add(1, nameof(DistanceJoint.CollideConnected));
        members.Add(2, nameof(DistanceJoint.ConnectedBody));
        members.Add(3, nameof(DistanceJoint.AutoConnectedAnchor));
        members.Add(4, nameof(DistanceJoint.Anchor));
        members.Add(5, nameof(DistanceJoint.ConnectedAnchor));
        members.Add(6, nameof(DistanceJoint.AutoDistance));
        members.Add(7, nameof(DistanceJoint.Distance));
        members.Add(8, nameof(DistanceJoint.MaxDistanceOnly));
        members.Add(9, nameof(DistanceJoint.BreakForce));
        // An infinite BreakTorque without a measured state makes this false. A limit of 50, say,
        // is finite and makes it true even if the joint has not measured.
        members.BeginOwn(joint => float.IsFinite(joint.BreakTorque) || joint.HasMeasured);
        members.Add(10, nameof(DistanceJoint.BreakTorque));
        Measured(members, 11);
    }

    static void Target(ClassMemberAdder<TargetJoint> members)
    {
        members.Add(1, nameof(TargetJoint.Anchor));
        members.Add(2, nameof(TargetJoint.Target));
        members.Add(3, nameof(TargetJoint.AutoTarget));
        members.Add(4, nameof(TargetJoint.MaxForce));
        members.Add(5, nameof(TargetJoint.DampingRatio));
        members.Add(6, nameof(TargetJoint.Frequency));
        members.Add(7, nameof(TargetJoint.BreakForce));
        // Only the torque limit follows, so only that is tested; this table has no HasMeasured
        // member.
        members.BeginOwn(joint => float.IsFinite(joint.BreakTorque));
        members.Add(8, nameof(TargetJoint.BreakTorque));
    }

    static void Area(ClassMemberAdder<AreaEffector> members)
    {
        members.Add(1, nameof(AreaEffector.UseColliderMask));
        members.Add(2, nameof(AreaEffector.UseGlobalAngle));
        members.Add(3, nameof(AreaEffector.ForceAngle));
        members.Add(4, nameof(AreaEffector.ForceMagnitude));
        members.Add(5, nameof(AreaEffector.ForceVariation));
        members.Add(6, nameof(AreaEffector.ForceTarget));
        members.Add(7, nameof(AreaEffector.Drag));
        members.Add(8, nameof(AreaEffector.TurningDrag));
    }

    static void Platform(ClassMemberAdder<PlatformEffector> members)
    {
        members.Add(1, nameof(PlatformEffector.OneWay));
        members.Add(2, nameof(PlatformEffector.OneWayGrouping));
        members.Add(3, nameof(PlatformEffector.SideFriction));
        members.Add(4, nameof(PlatformEffector.SideBounce));
        members.Add(5, nameof(PlatformEffector.SurfaceArc));
        members.Add(6, nameof(PlatformEffector.SideArc));
        members.Add(7, nameof(PlatformEffector.RotationalOffset));
        // The mask settings come last here, at 8 and 9, while a surface effector has them at 1 and
        // 2. Lines cannot be copied between these tables without their numbers being checked.
        members.Add(8, nameof(PlatformEffector.UseColliderMask));
        members.Add(9, nameof(PlatformEffector.ColliderMask));
    }

    static void Surface(ClassMemberAdder<SurfaceEffector> members)
    {
        members.Add(1, nameof(SurfaceEffector.UseColliderMask));
        members.Add(2, nameof(SurfaceEffector.ColliderMask));
        members.Add(3, nameof(SurfaceEffector.Speed));
        members.Add(4, nameof(SurfaceEffector.SpeedVariation));
        members.Add(5, nameof(SurfaceEffector.ForceScale));
        members.Add(6, nameof(SurfaceEffector.UseContactForce));
        members.Add(7, nameof(SurfaceEffector.UseFriction));
        members.Add(8, nameof(SurfaceEffector.UseBounce));
    }
}
