/*
 * Holds the state of a pickup that flies after a node: its ranges, damping, current speed and
 * flags. trFollow is null until assigned.
 */
namespace Orvel;

public partial class PickFlyObj : Component
{
    public float fRandAngleY;
    public ValueRange frSpeed;
    public ValueRange frAttractTime;
    public float fAttractForce;
    public float fDamping;
    public Node? trFollow;
    public float fCollectRadius;
    public bool bTracking;
    public Vector3 vCurSpeed;
    public bool bIsEnded;
}
