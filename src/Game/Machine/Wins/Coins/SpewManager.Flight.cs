using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private const float _START_SPREAD = 5;

    // Flights need only this share of the time that their speed asks for.
    private const float _TIME_SHARE = 0.55f;

    /// <summary>Units a second, before a flight's own speed.</summary>
    public float _coinSpewMovementSpeed = 1200;

    /// <summary>How far a flight bends aside on its way, from 0 at the start to 0 at the end.</summary>
    public Curve _upRotateCurve = new() { Keys = [new(0, 0, 0, 4), new(0.5f, 1), new(1, 0, -4)] };
    public Curve _upRotateCurveEarly = new() { Keys = [new(0, 0, 0, 6), new(0.3f, 1), new(1, 0, -1.5f)] };

    /// <summary>The part of the straight way that lies behind.</summary>
    public Curve _prizeMoveCurve = Curve.EaseInOut();

    /// <summary>The way of one coin, star or symbol, and what it brings.</summary>
    private sealed record Flight
    {
        public TreasureCoin.Type Type;
        public Vector3 From;
        public Vector3 To;

        /// <summary>A node that the flight's end follows, if set.</summary>
        public Node? End;
        public float Speed = 1;
        public Curve? Bend;

        /// <summary>Chance takes the greatest bend from between these two; below 0 it is to the other side.</summary>
        public float MinUp;
        public float MaxUp;
        public bool IsStraight;
        public bool BendsOppositely;
        public double Credits;
        public CreditBalance? Balance;

        /// <summary>Called some seconds after the landing, or before it when negative.</summary>
        public Action? Hit;
        public float HitDelay;

        /// <summary>Called with what it has brought, if anything.</summary>
        public Action<double>? Credited;
        public Action? Landed;
    }

    private IEnumerator MoveCoin(Flight flight)
    {
        var pool = PoolOf(flight.Type);
        var coin = pool.Dequeue();
        coin.Aim(flight.To - flight.From);
        coin.StartMoving();
        var angle = Dice.Shared.NextSingle() * MathF.Tau;
        var radius = _START_SPREAD * MathF.Sqrt(Dice.Shared.NextSingle());
        var from = flight.From + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * radius;
        var to = flight.To;
        var seconds = Math.Max(0.01f, Vector3.Distance(from, to) / _coinSpewMovementSpeed * _TIME_SHARE / flight.Speed);
        if (flight.Hit != null)
            HelperMethods.CallAfterDelay(flight.Hit, Math.Max(0, seconds + flight.HitDelay), this);
        var bend = BendOf(flight, to - from);
        var bendCurve = flight.Bend ?? _upRotateCurve;

        var elapsed = 0f;
        var share = 0f;
        while (share < 1)
        {
            share = elapsed / seconds;
            if (flight.End.Exists())
                to = flight.End.Position with { Z = to.Z };
            var way = Math.Clamp(_prizeMoveCurve.At(share), 0, 1);
            var aside = Math.Clamp(bendCurve.At(share), 0, 1);
            coin._topT.Position = Vector3.Lerp(from, to, way) + bend * aside;
            yield return null;
            elapsed += Time.Delta;
        }
        coin.Hide();
        pool.Enqueue(coin);
        // On the way back to the lobby it counts without waiting.
        if (!_wantsToDisable)
            yield return null;
        Credit(flight);
        flight.Landed?.Invoke();
    }

    private static Vector3 BendOf(Flight flight, Vector3 way)
    {
        if (flight.IsStraight || way == Vector3.Zero)
            return Vector3.Zero;
        var side = Vector3.Cross(Vector3.Normalize(way), flight.BendsOppositely ? -Vector3.UnitZ : Vector3.UnitZ);
        return side with { Z = 0 } * float.Lerp(flight.MinUp, flight.MaxUp, Dice.Shared.NextSingle());
    }

    private static void Credit(Flight flight)
    {
        if (flight.Credits <= 0)
            return;
        if (flight.Type == TreasureCoin.Type.Star)
            ExpManager.instance.OrNull()?.AddExperienceToView(flight.Credits);
        else if (flight.Balance.Exists())
            AddToView(flight.Balance, flight.Credits);
        else if (flight.Type == TreasureCoin.Type.Coin)
            AddToView(balance: null, flight.Credits);
        flight.Credited?.Invoke(flight.Credits);
    }

    private static void AddToView(CreditBalance? balance, double credits) =>
        (balance.OrNull() ?? CreditBalance.instanceTotalCredits.OrNull())
            ?.AddCredits(credits, immediately: true, giver: CreditBalanceModel.Giver.SlotMachineWin, preText: "");
}
