-- What the screens share about items: who wears what, and how it is said.

-- A hero's slots.
Field = {Weapon = 1, Dress = 2}

function ItemName(idx)
  return Conf.ItemBaseConf:Find(idx).name
end

function ItemCount(idx)
  return Func.ItemPackage:GetItemNum(idx)
end

-- The player's hero of a class; nil while he has not joined.
function RoleOfClass(class)
  return Func.CurUser.lstRoles:FindByClass(class)
end

-- The hero who wears an item, if anybody does.
function WearerOf(item)
  return PlayerUtils.QueryRoleEquipByItem(Func.CurUser, item).role
end

-- The items of the bag that pass a test, in the order of their kinds.
function ItemsWhere(test)
  local found, bag = {}, Func.ItemPackage
  for i = 0, bag.Count - 1 do
    if test(bag:At(i)) then found[#found + 1] = bag:At(i) end
  end
  table.sort(found, function(a, b) return a.idx < b.idx or a.idx == b.idx and a.id < b.id end)
  return ScriptContainers.NewListFromTable(found)
end

-- The base of screens that follow the player's records: "Refresh" runs when they open and after each push.
Class("LiveView", View)

function LiveView:Follow()
  self:Unfollow()                                  -- a form that another one has covered is shown again
  GetAnyNotifier.AddLuaListener(self, self.OnPush)
  self:Refresh()
end

function LiveView:Unfollow()
  GetAnyNotifier.RemoveLuaListener(self, self.OnPush)
  self.node:CancelDelayCall("Refresh")
end

-- One answer is many pushes; the screen is filled once, after the last.
function LiveView:OnPush()
  if not self.node:IsDoingDelayCall("Refresh") then self.node:DelayCall(0, "Refresh", nil) end
end

LiveView.OnHide = LiveView.Unfollow

function LiveView:OnDestroy()
  GetAnyNotifier.RemoveLuaListener(self, self.OnPush)
end
