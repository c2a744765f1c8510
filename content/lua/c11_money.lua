-- The money panel of the lobby and its screens.

Class("MoneyLua", View)

-- "OnEnable" and "OnDisable" come from the panel's UIComponentLua.
function MoneyLua:OnEnable()
  self.bag = Func.ItemPackage
  self.bag:AddLuaListener(self.node.mScrObj, nil)
end

function MoneyLua:OnDisable()
  self.bag:RemoveLuaListener(self.node.mScrObj, nil)
end

-- For energy, the panel itself shows losses and gains of a single point; it leaves larger gains to scripts.
function MoneyLua:OnPackageEvent(event)
  if event.idx == Id.ITEM_ENERGY and event.DeltaNum > 1 then
    self.panel:OnPlayEngergyAnimate(self.panel.snCurDispEnergy.nCur, self.bag:GetEnergyNum())
  end
end
