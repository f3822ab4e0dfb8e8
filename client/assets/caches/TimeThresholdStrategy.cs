using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Keeps each parked resource for five seconds.</summary>
public class TimeThresholdStrategy : IReleaseStrategy
{
    private const long CHECK_DISPOSE_INTERVAL = 1000;
    private const long RECYCLE_THRESHOLD_INTERVAL = 5000;

    private sealed record ResourceUnitHint(IResourceUnit unit, long lastRecycleTickNum,
        Action<IResourceUnit, ResourceReleaseFacade.ResourceToken>? disposeCallback);

    private readonly Dictionary<ResourceReleaseFacade.ResourceToken, ResourceUnitHint> _unitHintMap = [];
    private readonly List<ResourceReleaseFacade.ResourceToken> _tokenToRemove = new(10);
    private long _lastTickTimes, _currentTickTimes;

    public ResourceReleaseFacade.ResourceToken Recycle(IResourceUnit unit, Action<IResourceUnit, ResourceReleaseFacade.ResourceToken>? disposeCallback)
    {
        var token = new ResourceReleaseFacade.ResourceToken(unit.id);
        _unitHintMap.Add(token, new(unit, RealTimer.elapsedMilliseconds, disposeCallback));
        return token;
    }

    public IResourceUnit? Acquire(ResourceReleaseFacade.ResourceToken token)
    {
        if (_unitHintMap.Remove(token, out var hint)) return hint.unit;
        OutputLogger.Error("Cant't find ResourceUnit: " + token.id);
        return null;
    }

    public void Tick(bool forceRecycle)
    {
        _currentTickTimes = RealTimer.elapsedMilliseconds;
        if (_currentTickTimes - _lastTickTimes <= CHECK_DISPOSE_INTERVAL && !forceRecycle) return;
        _lastTickTimes = _currentTickTimes;

        _tokenToRemove.Clear();
        foreach (var (token, hint) in _unitHintMap)
            if (forceRecycle || hint.unit.ImmedDestroy || _currentTickTimes - hint.lastRecycleTickNum > RECYCLE_THRESHOLD_INTERVAL) _tokenToRemove.Add(token);
        foreach (var token in _tokenToRemove)
            if (_unitHintMap.Remove(token, out var hint)) hint.disposeCallback?.Invoke(hint.unit, token);
    }

    public void Reset()
    {
        _lastTickTimes = _currentTickTimes = 0;
        try
        {
            foreach (var (token, hint) in _unitHintMap) hint.disposeCallback?.Invoke(hint.unit, token);
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.ToString());
        }
        _unitHintMap.Clear();
    }
}
