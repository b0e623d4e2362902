namespace Wrenfold;

static partial class ComponentTables
{
    [Flags]
    enum ColliderSerializeFlags : byte { None = 0, IsTrigger = 1, UsedByEffector = 2, UsedByComposite = 4, AutoTiling = 8 }

    static ColliderSerializeFlags Flags(Collider collider, bool usedByComposite = false, bool autoTiling = false) =>
        (collider.IsTrigger ? ColliderSerializeFlags.IsTrigger : 0)
        | (collider.UsedByEffector ? ColliderSerializeFlags.UsedByEffector : 0)
        | (usedByComposite ? ColliderSerializeFlags.UsedByComposite : 0)
        | (autoTiling ? ColliderSerializeFlags.AutoTiling : 0);

    static void Collider<T>(ClassMemberAdder<T> members, int offset, Func<T, ColliderSerializeFlags> get, Action<T, ColliderSerializeFlags>? set = null) where T : Collider
    {
        members.AddObject(1, one => one.Surface, (one, value) => one.Surface = value);
        members.AddField(2, one => (byte)get(one), (one, value) =>
        {
            var flags = (ColliderSerializeFlags)value;
            one.IsTrigger |= (flags & ColliderSerializeFlags.IsTrigger) != 0;
            one.UsedByEffector |= (flags & ColliderSerializeFlags.UsedByEffector) != 0;
            set?.Invoke(one, flags);
        });
        members.AddField(offset, one => one.Offset, (one, value) => one.Offset = value);
    }

    static void Box(ClassMemberAdder<BoxCollider> members)
    {
        Collider(members, 6, box => Flags(box, box.UsedByComposite, box.AutoTiling), (box, flags) =>
        {
            box.UsedByComposite |= (flags & ColliderSerializeFlags.UsedByComposite) != 0;
            box.AutoTiling |= (flags & ColliderSerializeFlags.AutoTiling) != 0;
        });
        members.AddField(7, box => box.Size, (box, value) => box.Size = value);
        members.AddField(8, box => box.EdgeRadius, (box, value) => box.EdgeRadius = value);
    }

    static void Capsule(ClassMemberAdder<CapsuleCollider> members)
    {
        Collider(members, 6, capsule => Flags(capsule, capsule.UsedByComposite),
            (capsule, flags) => capsule.UsedByComposite |= (flags & ColliderSerializeFlags.UsedByComposite) != 0);
        members.AddField(5, capsule => (int)capsule.Direction, (capsule, value) => capsule.Direction = (CapsuleDirection)value);
        members.AddField(7, capsule => capsule.Size, (capsule, value) => capsule.Size = value);
    }

    static void Circle(ClassMemberAdder<CircleCollider> members)
    {
        Collider(members, 5, circle => Flags(circle));
        members.AddField(6, circle => circle.Radius, (circle, value) => circle.Radius = value);
    }

    static void Edge(ClassMemberAdder<EdgeCollider> members)
    {
        Collider(members, 5, edge => Flags(edge));
        members.AddField(6, edge => edge.EdgeRadius, (edge, value) => edge.EdgeRadius = value);
        members.AddObject(7, edge => edge.Points, (edge, value) => edge.Points = value ?? []);
    }

    static void Polygon(ClassMemberAdder<PolygonCollider> members)
    {
        Collider(members, 6, polygon => Flags(polygon, polygon.UsedByComposite, polygon.AutoTiling), (polygon, flags) =>
        {
            polygon.UsedByComposite |= (flags & ColliderSerializeFlags.UsedByComposite) != 0;
            polygon.AutoTiling |= (flags & ColliderSerializeFlags.AutoTiling) != 0;
        });
        members.AddObject(7, polygon => polygon.Points, (polygon, value) => polygon.Points = value ?? []);
        members.BeginOwn(polygon => polygon.Paths.Length > 1);
        members.AddObject(8, polygon => polygon.Paths, (polygon, value) => polygon.Paths = value ?? polygon.Paths);
    }

    static void Body(ClassMemberAdder<PhysicsBody> members)
    {
        members.AddField(1, body => (byte)body.Kind, (body, value) => body.Kind = (BodyKind)value);
        members.AddObject(2, body => body.Surface, (body, value) => body.Surface = value);
        members.AddField(3, body => body.Simulated, (body, value) => body.Simulated = value);
        members.AddField(4, body => body.AutoMass, (body, value) => body.AutoMass = value);
        members.AddField(5, body => body.Mass, (body, value) => body.Mass = value);
        members.AddField(6, body => body.Drag, (body, value) => body.Drag = value);
        members.AddField(7, body => body.TurningDrag, (body, value) => body.TurningDrag = value);
        members.AddField(8, body => body.GravityScale, (body, value) => body.GravityScale = value);
        members.AddField(9, body => (byte)body.Detection, (body, value) => body.Detection = (CollisionDetection)value);
        members.AddField(10, body => (byte)body.SleepMode, (body, value) => body.SleepMode = (SleepMode)value);
        members.AddField(11, body => (byte)body.Interpolation, (body, value) => body.Interpolation = (Interpolation)value);
        members.AddField(12, body => (byte)body.Frozen, (body, value) => body.Frozen = (FrozenAxes)value);
    }

    static void Anchored(ClassMemberAdder<AnchoredJoint> members)
    {
        members.AddField(1, joint => joint.Anchor, (joint, value) => joint.Anchor = value);
        members.AddField(2, joint => joint.ConnectedAnchor, (joint, value) => joint.ConnectedAnchor = value);
        members.AddField(3, joint => joint.AutoConnectedAnchor, (joint, value) => joint.AutoConnectedAnchor = value);
        members.AddField(4, joint => joint.BreakForce, (joint, value) => joint.BreakForce = value);
        members.AddField(5, joint => joint.BreakTorque, (joint, value) => joint.BreakTorque = value);
        members.AddObject(6, joint => joint.ConnectedBody, (joint, value) => joint.ConnectedBody = value);
        members.AddField(7, joint => joint.CollideConnected, (joint, value) => joint.CollideConnected = value);
    }

    static void Hinge(ClassMemberAdder<HingeJoint> members)
    {
        members.AddField(1, joint => joint.MotorSpeed, (joint, value) => joint.MotorSpeed = value);
        members.AddField(2, joint => joint.MaxMotorTorque, (joint, value) => joint.MaxMotorTorque = value);
        members.AddField(3, joint => joint.UseMotor, (joint, value) => joint.UseMotor = value);
        members.AddField(4, joint => joint.LowerAngle, (joint, value) => joint.LowerAngle = value);
        members.AddField(5, joint => joint.UpperAngle, (joint, value) => joint.UpperAngle = value);
        members.AddField(6, joint => joint.UseLimits, (joint, value) => joint.UseLimits = value);
        members.AddField(7, joint => joint.Anchor, (joint, value) => joint.Anchor = value);
        members.AddField(8, joint => joint.ConnectedAnchor, (joint, value) => joint.ConnectedAnchor = value);
        members.AddField(9, joint => joint.AutoConnectedAnchor, (joint, value) => joint.AutoConnectedAnchor = value);
        members.AddField(10, joint => joint.BreakForce, (joint, value) => joint.BreakForce = value);
        members.AddField(11, joint => joint.BreakTorque, (joint, value) => joint.BreakTorque = value);
        members.AddObject(12, joint => joint.ConnectedBody, (joint, value) => joint.ConnectedBody = value);
        members.AddField(13, joint => joint.CollideConnected, (joint, value) => joint.CollideConnected = value);
    }

    static void Distance(ClassMemberAdder<DistanceJoint> members)
    {
        members.AddField(1, joint => joint.CollideConnected, (joint, value) => joint.CollideConnected = value);
        members.AddObject(2, joint => joint.ConnectedBody, (joint, value) => joint.ConnectedBody = value);
        members.AddField(3, joint => joint.AutoConnectedAnchor, (joint, value) => joint.AutoConnectedAnchor = value);
        members.AddField(4, joint => joint.Anchor, (joint, value) => joint.Anchor = value);
        members.AddField(5, joint => joint.ConnectedAnchor, (joint, value) => joint.ConnectedAnchor = value);
        members.AddField(6, joint => joint.AutoDistance, (joint, value) => joint.AutoDistance = value);
        members.AddField(7, joint => joint.Distance, (joint, value) => joint.Distance = value);
        members.AddField(8, joint => joint.MaxDistanceOnly, (joint, value) => joint.MaxDistanceOnly = value);
        members.AddField(9, joint => joint.BreakForce, (joint, value) => joint.BreakForce = value);
        members.BeginOwn(joint => float.IsFinite(joint.BreakTorque));
        members.AddField(10, joint => joint.BreakTorque, (joint, value) => joint.BreakTorque = value);
    }

    static void Target(ClassMemberAdder<TargetJoint> members)
    {
        members.AddField(1, joint => joint.Anchor, (joint, value) => joint.Anchor = value);
        members.AddField(2, joint => joint.Target, (joint, value) => joint.Target = value);
        members.AddField(3, joint => joint.AutoTarget, (joint, value) => joint.AutoTarget = value);
        members.AddField(4, joint => joint.MaxForce, (joint, value) => joint.MaxForce = value);
        members.AddField(5, joint => joint.DampingRatio, (joint, value) => joint.DampingRatio = value);
        members.AddField(6, joint => joint.Frequency, (joint, value) => joint.Frequency = value);
        members.AddField(7, joint => joint.BreakForce, (joint, value) => joint.BreakForce = value);
        members.BeginOwn(joint => float.IsFinite(joint.BreakTorque));
        members.AddField(8, joint => joint.BreakTorque, (joint, value) => joint.BreakTorque = value);
    }

    static void Area(ClassMemberAdder<AreaEffector> members)
    {
        members.AddField(1, area => area.UseColliderMask, (area, value) => area.UseColliderMask = value);
        members.AddField(2, area => area.UseGlobalAngle, (area, value) => area.UseGlobalAngle = value);
        members.AddField(3, area => area.ForceAngle, (area, value) => area.ForceAngle = value);
        members.AddField(4, area => area.ForceMagnitude, (area, value) => area.ForceMagnitude = value);
        members.AddField(5, area => area.ForceVariation, (area, value) => area.ForceVariation = value);
        members.AddField(6, area => (int)area.ForceTarget, (area, value) => area.ForceTarget = (ForceTarget)value);
        members.AddField(7, area => area.Drag, (area, value) => area.Drag = value);
        members.AddField(8, area => area.TurningDrag, (area, value) => area.TurningDrag = value);
    }

    static void Platform(ClassMemberAdder<PlatformEffector> members)
    {
        members.AddField(1, platform => platform.OneWay, (platform, value) => platform.OneWay = value);
        members.AddField(2, platform => platform.OneWayGrouping, (platform, value) => platform.OneWayGrouping = value);
        members.AddField(3, platform => platform.SideFriction, (platform, value) => platform.SideFriction = value);
        members.AddField(4, platform => platform.SideBounce, (platform, value) => platform.SideBounce = value);
        members.AddField(5, platform => platform.SurfaceArc, (platform, value) => platform.SurfaceArc = value);
        members.AddField(6, platform => platform.SideArc, (platform, value) => platform.SideArc = value);
        members.AddField(7, platform => platform.RotationalOffset, (platform, value) => platform.RotationalOffset = value);
        members.AddField(8, platform => platform.UseColliderMask, (platform, value) => platform.UseColliderMask = value);
        members.AddField(9, platform => platform.ColliderMask, (platform, value) => platform.ColliderMask = value);
    }

    static void Surface(ClassMemberAdder<SurfaceEffector> members)
    {
        members.AddField(1, surface => surface.UseColliderMask, (surface, value) => surface.UseColliderMask = value);
        members.AddField(2, surface => surface.ColliderMask, (surface, value) => surface.ColliderMask = value);
        members.AddField(3, surface => surface.Speed, (surface, value) => surface.Speed = value);
        members.AddField(4, surface => surface.SpeedVariation, (surface, value) => surface.SpeedVariation = value);
        members.AddField(5, surface => surface.ForceScale, (surface, value) => surface.ForceScale = value);
        members.AddField(6, surface => surface.UseContactForce, (surface, value) => surface.UseContactForce = value);
        members.AddField(7, surface => surface.UseFriction, (surface, value) => surface.UseFriction = value);
        members.AddField(8, surface => surface.UseBounce, (surface, value) => surface.UseBounce = value);
    }
}
