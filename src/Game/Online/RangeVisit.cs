using System.Globalization;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Online;

/// <summary>Hands the screen over to a level of the shooting range, and takes it back with what was reached there.</summary>
public sealed partial class RangeVisit(AppController app)
{
}
